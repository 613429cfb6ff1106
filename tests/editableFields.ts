/*
 * Describes text fields of the app as data, so that one set of tests can run on all of them. An
 * entry says which record holds the text, how to build that record, where the field is and how its
 * text gets saved. `openField` goes to the entry's page and opens the editor if the field is not
 * visible yet, and `readField` then returns the text from an input or from an editable element.
 * The record has to be stored before `openField` is called, since the openers look for the row,
 * block or picture made from it.
 */
import type { Locator, Page } from '@playwright/test'
import type { RecordData } from '../local/documents/records.ts'
import { expect } from './brindlemark.ts'

export interface EditableField {
  name: string
  /** The path of the record below the workspace. */
  record: string
  /** The record's data, with `text` in this field and `otherText` in another one, which a colleague changes. */
  buildRecord: (text: string, otherText: string) => RecordData
  urlPath: string
  /**
   * What to click before the field appears. Missing if the page shows the field at once.
   */
  opener?: (page: Page) => Locator
  field: (page: Page) => Locator
  /** Missing if the text is saved without a button. */
  saveLabel?: string
  /** Saving replaces the whole record. */
  savesWhole?: boolean
}

/**
 * Accepts a locator as well as a page, so that an entry can limit the search to a part of the
 * screen.
 */
const field = (name: string) => (page: Page | Locator) =>
  page.getByRole('textbox', { name, exact: true }).first()
const button = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).first()
/**
 * Looks for the row inside the card with this heading, because other cards on the same screen can
 * have "Edit: " buttons too. The locator is not narrowed to the first match, so a click fails if
 * the card lists several records.
 */
const rowOpener = (card: string) => (page: Page) =>
  page
    .locator('section', { has: page.getByRole('heading', { name: card, exact: true }) })
    .getByRole('button', { name: /^Edit: / })
/**
 * The e-mail is edited inside an iframe, which locators of the page itself do not search.
 */
const canvasOf = (page: Page) => page.frameLocator('iframe[title="mail-canvas"]')

/** Fields in which people write. `editableFields.journey.ts` tests how they are saved. Add new ones here. */
export const EDITABLE_FIELDS: EditableField[] = [
  {
    name: 'a post',
    record: 'posts/p1',
    buildRecord: (baseText, link) => ({ baseText, link: `https://${link}.se`, status: 'draft' }),
    urlPath: 'compose/p1',
    field: field('Text'),
  },
  {
    name: 'the text of an e-mail',
    record: 'campaigns/m1',
    // The text lies deep in the content, at `blocks[0].paras[0].runs[0].t`. The opener below finds
    // the block by its id, so `text0` has to be the same in both places.
    buildRecord(t, subject) {
      const blocks = [{ id: 'text0', type: 'text', paras: [{ runs: [{ t }] }] }]
      return { name: 'Autumn', status: 'draft', content: { subject, lang: 'sv', blocks } }
    },
    urlPath: 'mail/m1',
    opener: (page) => canvasOf(page).locator('[data-row="text0"]'),
    field: (page) => canvasOf(page).getByRole('textbox', { name: 'Text' }),
  },
  {
    name: 'the heading of a page',
    record: 'pages/spring',
    buildRecord(heading, eyebrow) {
      const content = { blocks: [{ id: 'hero', type: 'hero', heading, eyebrow }] }
      return { kind: 'landing', name: 'Spring', slug: 'spring', status: 'draft', content }
    },
    urlPath: 'pages/spring',
    opener: button(/^Top/),
    field: field('Heading'),
  },
  {
    name: 'a saved reply',
    record: 'savedReplies/r1',
    buildRecord: (text, title) => ({ text, title }),
    urlPath: 'chat/settings',
    opener: rowOpener('Saved replies'),
    // Searches within list items, so that a text box of the same name elsewhere on the screen is
    // not taken.
    field: (page) => field('Reply')(page.getByRole('listitem')),
    saveLabel: 'Save',
  },
  {
    name: 'a tag',
    record: 'tags/t1',
    buildRecord: (name, folder) => ({ name, folder }),
    urlPath: 'chat/settings',
    opener: rowOpener('Tags'),
    field: (page) => field('Tag')(page.getByRole('listitem')),
    saveLabel: 'Save',
  },
  {
    name: "a contact's field",
    record: 'conversations/ida',
    buildRecord: (hair, city) => ({ participant: { name: 'Ida' }, fields: { hair, city } }),
    urlPath: 'contacts',
    opener: button('Ida'),
    field: field('Hair'),
    saveLabel: 'Save',
  },
  {
    name: 'the voice of the brand',
    record: 'brand/profile',
    buildRecord: (description, audience) => ({ description, audience }),
    urlPath: 'settings/brand',
    field: field('What you do'),
    saveLabel: 'Save',
  },
  {
    name: 'what the agent always keeps in mind',
    record: 'brand/profile',
    buildRecord: (standingInstructions, managerName) => ({ standingInstructions, managerName }),
    urlPath: 'manager/how',
    field: field('Always keep in mind'),
    saveLabel: 'Save',
  },
  {
    name: 'the text of an auto-reply',
    record: 'flows/f1',
    buildRecord: (text, name) => ({
      name,
      trigger: { type: 'default_reply' },
      steps: [{ type: 'message', text }],
    }),
    urlPath: 'flows/f1',
    opener: button(/^Message$/),
    field: field('Message'),
    saveLabel: 'Save auto-reply',
    savesWhole: true,
  },
  {
    name: 'what a picture shows',
    record: 'media/m1',
    buildRecord: (altText, name) => ({
      kind: 'image',
      status: 'ready',
      urls: { thumb: '/logo.svg' },
      altText,
      name,
    }),
    urlPath: 'media',
    // Recognises the button by the image in it, so the opener does not depend on the picture's
    // name.
    opener: (page) => page.getByRole('main').locator('button:has(img)'),
    field: field('Alt text'),
  },
]

export async function openField(page: Page, { urlPath, opener, field }: EditableField): Promise<void> {
  await page.goto(`/w/w1/${urlPath}`)
  if (!opener) return
  // Waits for whichever appears first, the opener or the field. The check in the next line does
  // not wait, so on a page that is still loading it would report the field as hidden.
  await expect(opener(page).or(field(page)).first()).toBeVisible()
  if (!(await field(page).isVisible())) await opener(page).click()
}

/** Returns an empty text if there is no such field. */
export const readField = (field: Locator): Promise<string> =>
  field.evaluateAll(([element]) =>
    element && 'value' in element ? String(element.value) : (element?.textContent ?? ''),
  )
