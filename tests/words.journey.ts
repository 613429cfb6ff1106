/*
 * Checks for each place where people write that typed words are neither lost nor saved over newer
 * ones without a question. The loop at the end turns every entry of PLACES into a group of tests;
 * an entry with holds gets the tests on conflicts too, and four of them also get one with two
 * tabs. From a known state on, a test disturbs the writing, for instance by cutting the connection
 * or by changing the record behind the page's back. The outcome is then read from the stored
 * records, from the field and from the question on the screen.
 */
import type { Locator, Page } from '@playwright/test'
import type { RecordData } from '../local/documents/records.ts'
import type { LocalServer } from '../local/server.ts'
import { CONNECTION_LOST, expect, GYM_SENDER, test } from './brindlemark.ts'
import { enterWithChannels, openWith } from './posting.ts'
import { answerLate, question, slowDown, textsWith, wordsIn } from './words.ts'

/** A place where people write. */
interface Place {
  /**
   * Also the title of the test group and the key in IN_TWO_TABS, so both must change together.
   */
  name: string
  /** The record, below the workspace; the collection where a new one comes of it. */
  record: string
  /** What the record holds with a text in this place, and another one beside it. */
  holds?: (text: string, beside: string) => RecordData
  /** Below the address of the workspace. */
  address: string
  /** What opens the field, where it isn't open already. */
  entry?: (page: Page) => Locator
  field: (page: Page) => Locator
  /** What must have come from the server before it can be saved. */
  needs?: (page: Page) => Locator
  /** Makes of the word what the field takes. */
  ending?: string
  /** The button that saves; without one it is saved by itself. */
  save?: string
}

/**
 * Takes a locator as well, so that a search can be kept within one list item, as for the saved
 * reply.
 */
const field = (name: string) => (page: Page | Locator) =>
  page.getByRole('textbox', { name, exact: true }).first()
const button = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).first()
const canvasOf = (page: Page) => page.frameLocator('iframe[title="mail-canvas"]')

/** A new place needs nothing but its entry here. */
const PLACES: Place[] = [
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
    // The key hair belongs to the field definition that begin stores under fieldDefs.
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
    // The same record as for the voice of the brand, but with other fields.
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
    // The parameter button is a text and hides the helper of that name.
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
    // The words of a plan are in edits, by the id of the item, while the items' own text is empty.
    // Item a comes first and so fills the first Text field; b is the neighbour.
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
    // The thumbnail gives the picture's button the img that entry looks for.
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

/** One of each way to save. */
const IN_TWO_TABS = ['a post', 'the heading of a page', 'a tag', 'the voice of the brand']

/**
 * None of these contains today, so a search for WORD finds only what was typed. The newer text
 * doesn't contain the old one either, which the tests on conflicts rely on.
 */
const [OLD, NEWER] = ['Open until five', 'Closed on Friday']
const [BESIDE, NEWER_BESIDE] = ['Gloss', 'Toning']
/** What is typed at the end. */
const WORD = 'today'

async function visit(page: Page, { address, entry, field }: Place): Promise<void> {
  await page.goto(`/w/w1/${address}`)
  if (!entry) return
  // Waits for whichever appears first. Both can be there at once, and first() keeps the locator
  // from being refused for matching two elements.
  await expect(entry(page).or(field(page)).first()).toBeVisible()
  if (!(await field(page).isVisible())) await entry(page).click()
}

const saveButton = (page: Page, { save = '' }: Place) =>
  page.getByRole('button', { name: save, exact: true }).last()

async function write(page: Page, place: Place): Promise<void> {
  const field = place.field(page)
  await expect(field).toBeEditable()
  await field.press('Control+End')
  // Gives "Open until five today" in a field that held the old text. For the invitation, the
  // ending makes an address of the word.
  await field.pressSequentially(` ${WORD}${place.ending ?? ''}`)
  if (place.save) await saveButton(page, place).click()
  else await field.blur()
}

for (const place of PLACES) {
  const { name, record, holds, field, needs } = place
  const path = `workspaces/w1/${record}`
  // Takes the whole collection: posts/p1 gives posts, and ideas stays ideas. New records have no
  // id known beforehand, and a copy saved twice would show up too.
  const stored = ({ records }: LocalServer) =>
    JSON.stringify(records.list(`workspaces/w1/${record.split('/')[0]}`))

  async function begin(page: Page, server: LocalServer): Promise<void> {
    const now = new Date()
    server.records.set('workspaces/w1/fieldDefs/hair', { label: 'Hair', type: 'text' })
    server.records.set('workspaces/w1/posts/planned', { status: 'draft', scheduledAt: now })
    if (holds) server.records.set(path, { createdAt: now, updatedAt: now, ...holds(OLD, BESIDE) })
    await enterWithChannels(page, server, ['instagram1'])
    await visit(page, place)
    await expect(field(page)).toBeEditable()
    if (needs) await expect(needs(page)).toBeVisible()
    // Editable isn't enough: the old text must have arrived before anybody types behind it.
    await expect.poll(() => wordsIn(field(page))).toBe(holds ? OLD : '')
  }

  // Leaves the browser offline, on the dashboard. The caller changes the record and only then
  // restores the connection.
  async function writeOffline(page: Page): Promise<void> {
    await page.context().setOffline(true)
    await write(page, place)
    await openWith(page, '/w/w1/dashboard', {})
  }

  test.describe(name, () => {
    test('is there again when its page went before the server had it', async ({
      page,
      server,
      consoleWatch,
    }) => {
      consoleWatch.allow(CONNECTION_LOST)
      consoleWatch.allow(/FirebaseError: internal/)
      await begin(page, server)
      server.faults.cut(true)
      await write(page, place)
      await page.goto('about:blank')
      server.faults.clear()
      await visit(page, place)
      // The word may be back in the field or may have reached the server meanwhile; either counts.
      await expect.poll(async () => stored(server) + (await wordsIn(field(page)))).toContain(WORD)
    })

    test('written without a connection is saved beside what others have written', async ({
      page,
      server,
      consoleWatch,
    }) => {
      consoleWatch.allow(CONNECTION_LOST)
      await begin(page, server)
      await writeOffline(page)
      // The text itself stays as it was and just its neighbour changes, so both edits can be kept
      // without a question.
      if (holds) server.records.merge(path, holds(OLD, NEWER_BESIDE))
      await page.context().setOffline(false)
      await visit(page, place)
      // Whoever comes back to a form saves it again.
      await expect(async () => {
        // Runs again until the check below holds, so it clicks only while the word isn't stored; a
        // second save could store it twice.
        if (place.save && !stored(server).includes(WORD))
          await saveButton(page, place).click({ timeout: 1000 })
        // Two pieces mean that the word occurs exactly once. One piece would mean that it is
        // missing, three that it was saved twice.
        expect(stored(server).split(WORD)).toHaveLength(2)
      }).toPass()
      if (holds) expect(stored(server)).toContain(NEWER_BESIDE)
    })

    // Ends the group here, as a place for new records has no older version that could be replaced.
    if (!holds) return

    test('written without a connection replaces nothing newer unasked', async ({
      page,
      server,
      consoleWatch,
    }) => {
      consoleWatch.allow(CONNECTION_LOST)
      await begin(page, server)
      await writeOffline(page)
      server.records.merge(path, holds(NEWER, BESIDE))
      // The typed text is "Open until five today", which contains the old text; the newer one
      // doesn't. A stored text with the old words in it therefore means that the colleague's
      // version was replaced.
      const old = textsWith(OLD, server, path)
      slowDown(server)
      await page.context().setOffline(false)
      await visit(page, place)
      await expect.poll(() => wordsIn(field(page))).toContain(WORD)
      if (place.save) await saveButton(page, place).click()
      await expect.poll(async () => old.size > 0 || (await question(page).isVisible())).toBe(true)
      expect([...old]).toEqual([])
    })

    test('written on an old copy replaces nothing newer unasked', async ({ page, server }) => {
      await begin(page, server)
      await page.goto('about:blank')
      server.records.merge(path, holds(NEWER, BESIDE))
      const old = textsWith(OLD, server, path)
      slowDown(server)
      await visit(page, place)
      await write(page, place)
      // A stored word is no fault by itself: "Closed on Friday today" is fine, if the newer text
      // came before the typing. Only a text with the old words fails the test.
      await expect
        .poll(async () => stored(server).includes(WORD) || (await question(page).isVisible()))
        .toBe(true)
      expect([...old]).toEqual([])
    })

    if (!IN_TWO_TABS.includes(name)) return

    test('an idle second tab neither takes words away nor makes anybody ask', async ({ page, server }) => {
      await begin(page, server)
      const writing = await page.context().newPage()
      await visit(writing, place)
      await expect.poll(() => wordsIn(field(writing))).toBe(OLD)
      await answerLate(writing)
      await write(writing, place)
      // They type on before the answer, and save that too.
      await writing.waitForTimeout(600)
      await field(writing).press('Control+End')
      await field(writing).pressSequentially(' and later')
      if (place.save) await expect(saveButton(writing, place)).toBeEnabled()
      if (place.save) await saveButton(writing, place).click()
      else await field(writing).blur()
      await expect.poll(() => stored(server)).toContain(`${OLD} ${WORD} and later`)
      // toBeHidden passes at once if nothing is there, so a late question needs time to appear
      // first.
      await writing.waitForTimeout(2500)
      for (const tab of [writing, page]) await expect(question(tab)).toBeHidden()
      // The fields of a row are gone once it is saved.
      expect([`${OLD} ${WORD} and later`, '']).toContain(await wordsIn(field(writing)))
    })
  })
}
