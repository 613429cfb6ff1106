import type { Locator, Page } from '@playwright/test'
import type { RecordData } from '../local/documents/records.ts'
import { expect, GYM_SENDER } from './brindlemark.ts'

/** A text field of the client, for tests which check that no typed text gets lost. */
export interface Place {
  name: string
  /** The path of the record below the workspace, or of the collection if the field creates a new record. */
  record: string
  /** The record's data with `text` in this field, and `beside` in another one. */
  holds?: (text: string, beside: string) => RecordData
  /** The path below the URL of the workspace. */
  address: string
  /** The element that opens the field, unless it is open already. */
  entry?: (page: Page) => Locator
  field: (page: Page) => Locator
  /** An element that must have loaded before the text can be saved. */
  needs?: (page: Page) => Locator
  /** Added to the typed word, so that the field accepts it. */
  ending?: string
  /** The name of the button that saves the text. Missing: it is saved automatically. */
  save?: string
}

const field = (name: string) => (page: Page | Locator) =>
  page.getByRole('textbox', { name, exact: true }).first()
const button = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).first()
const canvasOf = (page: Page) => page.frameLocator('iframe[title="mail-canvas"]')

/** To have a new field tested, add it here. */
export const PLACES: Place[] = [
  {
    name: 'a post',
    record: 'posts/p1',
    holds: (baseText, link) => ({ baseText, link: `https://${link}.se`, status: 'draft' }),
    address: 'compose/p1',
    field: field('Text'),
  },
  {
    name: 'the text of an e-mail',
    record: 'campaigns/m1',
    holds(t, subject) {
      const blocks = [{ id: 'text0', type: 'text', paras: [{ runs: [{ t }] }] }]
      return { name: 'Autumn', status: 'draft', content: { subject, lang: 'sv', blocks } }
    },
    address: 'mail/m1',
    entry: (page) => canvasOf(page).locator('[data-row="text0"]'),
    field: (page) => canvasOf(page).getByRole('textbox', { name: 'Text' }),
  },
  {
    name: 'the heading of a page',
    record: 'pages/spring',
    holds(heading, eyebrow) {
      const content = { blocks: [{ id: 'hero', type: 'hero', heading, eyebrow }] }
      return { kind: 'landing', name: 'Spring', slug: 'spring', status: 'draft', content }
    },
    address: 'pages/spring',
    entry: button(/^Top/),
    field: field('Heading'),
  },
  {
    name: 'a saved reply',
    record: 'savedReplies/r1',
    holds: (text, title) => ({ text, title }),
    address: 'chat/settings',
    entry: button(/^Edit: /),
    field: (page) => field('Reply')(page.getByRole('listitem')),
    save: 'Save',
  },
  {
    name: 'a tag',
    record: 'tags/t1',
    holds: (name, folder) => ({ name, folder }),
    address: 'chat/settings',
    entry: button(/^Edit: /),
    field: (page) => field('Tag')(page.getByRole('listitem')),
    save: 'Save',
  },
  {
    name: "a contact's field",
    record: 'conversations/ida',
    holds: (hair, city) => ({ participant: { name: 'Ida' }, fields: { hair, city } }),
    address: 'contacts',
    entry: button('Ida'),
    field: field('Hair'),
    save: 'Save',
  },
  {
    name: 'the voice of the brand',
    record: 'brand/profile',
    holds: (description, audience) => ({ description, audience }),
    address: 'settings/brand',
    field: field('What you do'),
    save: 'Save',
  },
  {
    name: 'what the agent always keeps in mind',
    record: 'brand/profile',
    holds: (standingInstructions, managerName) => ({ standingInstructions, managerName }),
    address: 'manager/how',
    field: field('Always keep in mind'),
    save: 'Save',
  },
  {
    name: "the sender's name",
    record: 'mailSettings/sender',
    holds: (fromName, companyName) => ({ ...GYM_SENDER, fromName, companyName }),
    address: 'email/settings',
    field: field('Sender name'),
    save: 'Save sender',
  },
  {
    name: 'the heading of a sign-up form',
    record: 'mailForms/f1',
    holds: (heading, button) => ({ name: 'Form', heading, button, enabled: true }),
    address: 'email/settings',
    entry: (page) => page.getByText('Edit the form'),
    field: field('Heading'),
    save: 'Save form',
  },
  {
    name: 'the text of an auto-reply',
    record: 'flows/f1',
    holds: (text, name) => ({ name, trigger: { type: 'default_reply' }, steps: [{ type: 'message', text }] }),
    address: 'flows/f1?step=message',
    field: field('Message'),
    save: 'Save auto-reply',
  },
  {
    name: 'a post of a proposed week',
    record: 'plans/p1',
    holds(first, second) {
      const item = { weekday: 'monday', date: '2099-01-05', time: '10:00', channelIds: [], text: '' }
      const items = ['a', 'b'].map((id) => ({ ...item, id }))
      const edits = { a: { text: first }, b: { text: second } }
      return { weekStart: '2099-01-05', status: 'proposed', items, edits }
    },
    address: 'plans/p1',
    field: field('Text'),
  },
  {
    name: 'what a picture shows',
    record: 'media/m1',
    holds: (altText, name) => ({
      kind: 'image',
      status: 'ready',
      urls: { thumb: '/logo.svg' },
      altText,
      name,
    }),
    address: 'media',
    entry: (page) => page.getByRole('main').locator('button:has(img)'),
    field: field('Alt text'),
  },
  {
    name: 'a new idea',
    record: 'ideas',
    address: 'manager',
    field: (page) => page.getByPlaceholder(/^An idea, a hook/),
    save: 'Save idea',
  },
  {
    name: 'an invitation',
    record: 'invites',
    address: 'settings/members',
    field: field('Email'),
    ending: '@salong.se',
    save: 'Send invitation',
  },
  {
    name: 'for whom posts are reviewed',
    record: 'reviews',
    address: 'calendar',
    entry: button('Send for review'),
    field: field('Who is it for?'),
    needs: (page) => page.getByRole('checkbox', { checked: true }),
    save: 'Make the link',
  },
]

export async function visit(page: Page, { address, entry, field }: Place): Promise<void> {
  await page.goto(`/w/w1/${address}`)
  if (!entry) return
  await expect(entry(page).or(field(page)).first()).toBeVisible()
  if (!(await field(page).isVisible())) await entry(page).click()
}
