/*
 * Checks that a writer's words survive lost connections, closed tabs and a changed account, and
 * that they don't silently replace a newer version. The tests write records straight into the
 * local server, which stands for the work of a colleague, while the page is gone or offline, and
 * then bring the page back. The outcome is judged from both sides: by the record on the server and
 * by what the screen shows. The order matters: the page has to load the old version first, and the
 * record may change only when that page can't hear of it.
 */
import type { Locator, Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { newTarget } from '../shared/posts/post.ts'
import { CONNECTION_LOST, enterWorkspace, expect, type Person, press, signIn, test } from './brindlemark.ts'
import { collectTexts, conflictMessage, delayDatabaseUpdates, readField } from './conflicts.ts'
import { enterWithChannels, openScreen, postText } from './posting.ts'

const [OLD, NEWER] = ['A cut is 400 kr', 'A cut is 450 kr']

const unsavedTextNotice = (page: Page) =>
  page.getByRole('status').filter({ hasText: 'Something you wrote is not saved yet' })

test.describe('a post', () => {
  const POST = 'workspaces/w1/posts/p1'
  const scheduledAt = new Date('2099-01-02T11:00Z')
  const facebook1 = newTarget({ platform: 'facebook' })
  const draft = { baseText: OLD, status: 'draft', scheduledAt, targets: { facebook1 } }

  // The record must exist before the page asks for it. Waiting for the old text makes sure that
  // the browser has really loaded this version before a test goes on. Fields in others win over
  // those of the draft, as they are spread last.
  async function openDraft(page: Page, server: LocalServer, others = {}): Promise<void> {
    server.records.set(POST, { ...draft, ...others })
    await enterWithChannels(page, server, ['facebook1'])
    await page.goto('/w/w1/compose/p1')
    await expect(postText(page)).toHaveValue(OLD)
  }

  test('is not overwritten by an edit of an outdated copy', async ({ page, server }) => {
    await openDraft(page, server)
    // With the app gone from the tab, it can't hear of the change below, and comes back with an
    // outdated copy.
    await page.goto('about:blank')
    server.records.merge(POST, { baseText: NEWER, status: 'scheduled' })
    const savedOldTexts = collectTexts(OLD, server, POST)
    delayDatabaseUpdates(server)
    await page.goto('/w/w1/compose/p1')
    await postText(page).press('Control+End')
    await postText(page).pressSequentially('!')
    // Either outcome ends the wait. If an old text was stored, the test fails at the next check,
    // which prints that text, and not with a timeout.
    await expect
      .poll(async () => savedOldTexts.size > 0 || (await conflictMessage(page).isVisible()))
      .toBe(true)
    expect([...savedOldTexts]).toEqual([])
    expect(server.records.get(POST)).toMatchObject({ baseText: NEWER, status: 'scheduled' })
  })

  for (const button of ['Schedule', 'Publish now']) {
    test(`is not sent by "${button}" if it has changed unseen`, async ({ page, server }) => {
      await openDraft(page, server)
      await page.goto('about:blank')
      server.records.merge(POST, { baseText: NEWER })
      delayDatabaseUpdates(server, 5000)
      await page.goto('/w/w1/compose/p1')
      await press(page, button)
      if (button === 'Publish now') await press(page.getByRole('alertdialog'), button)
      // Waits for the newer text to reach the screen. The status was a draft from the start, so a
      // look at it before this point would prove little.
      await expect(postText(page)).toHaveValue(NEWER)
      expect(server.records.get(POST)).toMatchObject({ status: 'draft' })
    })
  }

  test('that was edited offline and by a colleague waits until its writer decides', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    await openDraft(page, server)
    await page.context().setOffline(true)
    await postText(page).fill('A cut is 420 kr')
    // Only now are the words known to be kept on the device. Leaving the page before this message
    // could lose them.
    await expect(page.getByText('Saved on this device')).toBeVisible()
    await page.goto('about:blank')
    server.records.merge(POST, { baseText: NEWER })
    // 420 occurs neither in the old text (400) nor in the newer one (450), so a hit must be the
    // offline edit.
    const savedOldTexts = collectTexts('420', server, POST)
    await page.context().setOffline(false)
    // Opens another screen than the post: the offline edit has to be noticed without its editor.
    await page.goto('/w/w1/dashboard')
    const hasOutcome = async () => savedOldTexts.size > 0 || (await unsavedTextNotice(page).isVisible())
    await expect.poll(hasOutcome, { timeout: 20_000 }).toBe(true)
    expect([...savedOldTexts]).toEqual([])

    await press(unsavedTextNotice(page), 'Take a look')
    await page.getByRole('dialog').getByRole('link', { name: 'Go there' }).click()
    await expect(conflictMessage(page)).toBeVisible()
    await expect(postText(page)).toHaveValue('A cut is 420 kr')
  })

  test('stays empty after its text was deleted', async ({ page, server }) => {
    await openDraft(page, server, { targets: {}, scheduledAt: null })
    await postText(page).fill('')
    await openScreen(page, 'Calendar')
    await expect.poll(() => server.records.get(POST)).toMatchObject({ baseText: '' })
    await page.goto('/w/w1/compose/p1')
    // A field that is still loading could be empty too, so the test waits until it can be edited
    // before it looks at the empty value.
    await expect(postText(page)).toBeEditable()
    await expect(postText(page)).toHaveValue('')
  })
})

test.describe('an e-mail', () => {
  const MAIL = 'workspaces/w1/campaigns/m1'
  const canvasOf = (page: Page) => page.frameLocator('iframe[title="mail-canvas"]')
  const block = (page: Page, index: number): Locator => canvasOf(page).locator(`[data-row="text${index}"]`)
  // Each text becomes a block with one paragraph of one run. mail('One', 'Two') makes the blocks
  // text0 and text1, the names that block() looks for in data-row.
  const mail = (...texts: string[]) => {
    const blocks = texts.map((t, index) => ({ id: `text${index}`, type: 'text', paras: [{ runs: [{ t }] }] }))
    return { name: 'Prices', status: 'draft', content: { subject: 'Prices', lang: 'en', blocks } }
  }

  test('can’t be sent until its writer has seen the latest version', async ({ page, server }) => {
    server.records.set(MAIL, mail(OLD))
    await enterWorkspace(page, server)
    await page.goto('/w/w1/mail/m1')
    await expect(block(page, 0)).toContainText(OLD)
    await page.goto('about:blank')
    server.records.merge(MAIL, mail(NEWER))
    delayDatabaseUpdates(server)
    await page.goto('/w/w1/mail/m1')
    await press(page, 'Continue')
    await expect(page.getByText('Look it over, then press again.')).toBeVisible()
    // Reads once, without a retry: when the request to look it over appears, the newer text must
    // already be there.
    expect(await readField(block(page, 0))).toContain(NEWER)
    await press(page, 'Continue')
    await expect(page.getByRole('dialog')).toBeVisible()
  })

  test('gets the text that was written while the server was unreachable, even if another screen is open', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    consoleWatch.allow(/\[editing\]/)
    server.records.set(MAIL, mail('One'))
    await enterWorkspace(page, server)
    await page.goto('/w/w1/mail/m1')
    await block(page, 0).click()
    // The listener has to exist before the typing, or a quick failure would be missed. It is
    // awaited only after the editor was left, so the text must get to the server from another
    // screen.
    const hasFailed = page.waitForEvent('console', (message) => message.text().includes('[editing]'))
    // `context().setOffline` would set `navigator.onLine` to false. Autosave would then not log the failure that
    // `hasFailed` waits for.
    server.faults.setOffline(true)
    await canvasOf(page).getByRole('textbox', { name: 'Text' }).pressSequentially(' more')
    await press(page, 'Back to campaigns')
    await openScreen(page, 'Media')
    await hasFailed
    server.faults.clear()
    await expect
      .poll(() => JSON.stringify(server.records.get(MAIL)), { timeout: 20_000 })
      .toContain('One more')
  })

  test('gets the text of both tabs that were closed offline', async ({
    page,
    context,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    server.records.set(MAIL, mail('One', 'Two'))
    await enterWorkspace(page, server)
    // Both tabs belong to one browser context and so share its storage and its connection.
    const tabs = [page, await context.newPage()]
    for (const tab of tabs) {
      await tab.goto('/w/w1/mail/m1')
      await expect(block(tab, 0)).toContainText('One')
    }
    await context.setOffline(true)
    // Tab 0 writes in block text0 and tab 1 in text1, so the two edits don't compete for the same
    // words.
    for (const [index, tab] of tabs.entries()) {
      await block(tab, index).click()
      await canvasOf(tab).getByRole('textbox', { name: 'Text' }).pressSequentially(` of tab ${index}`)
    }
    for (const tab of tabs) await tab.goto('about:blank')
    await context.setOffline(false)
    // Only the first tab returns, and must hand in the words of both.
    await page.goto('/w/w1/mail/m1')
    // Gives null until the first match, and the poll goes on. The exact list also rules out that a
    // text was stored twice.
    const stored = () => JSON.stringify(server.records.get(MAIL)).match(/\w+ of tab \d/g)
    await expect.poll(stored, { timeout: 20_000 }).toEqual(['One of tab 0', 'Two of tab 1'])
  })
})

test.describe('a form that was saved offline keeps its text', () => {
  const REPLY = 'workspaces/w1/savedReplies/r1'
  const field = (page: Page) =>
    page.getByRole('listitem').getByRole('textbox', { name: 'Reply', exact: true })

  // Leaves the browser offline, with the newer text kept only on the device. The caller changes
  // something on the server and then calls comeBack.
  async function saveOffline(page: Page, server: LocalServer): Promise<Person> {
    server.records.set(REPLY, { title: 'Prices', text: OLD })
    const person = await enterWorkspace(page, server)
    await page.goto('/w/w1/chat/settings')
    await press(page, 'Edit: Prices')
    await page.context().setOffline(true)
    await field(page).fill(NEWER)
    await page.getByRole('listitem').getByRole('button', { name: 'Save' }).click()
    await expect(page.getByText('is kept on this device')).toBeVisible()
    return person
  }

  async function comeBack(page: Page): Promise<void> {
    await page.context().setOffline(false)
    await page.goto('/w/w1/chat/settings')
  }

  test.beforeEach(({ consoleWatch }) => consoleWatch.allow(CONNECTION_LOST))

  test('after the password was changed elsewhere', async ({ page, server }) => {
    const person = await saveOffline(page, server)
    await server.accounts.setPassword(person.uid, 'rödräv99')
    server.clock.advance(120_000)
    await comeBack(page)
    await expect(page).toHaveURL(/\/login/, { timeout: 30_000 })
    await signIn(page, { ...person, password: 'rödräv99' })
    await page.goto('/w/w1/chat/settings')
    await expect(field(page)).toHaveValue(NEWER)
  })

  test('after somebody has deleted the record', async ({ page, server }) => {
    await saveOffline(page, server)
    server.records.remove(REPLY)
    await comeBack(page)
    await expect(field(page)).toHaveValue(NEWER)
    await press(page, 'Save as new')
    // toMatchObject compares the length of arrays as well: exactly one record may come of it.
    await expect
      .poll(() => server.records.list('workspaces/w1/savedReplies'))
      .toMatchObject([{ title: 'Prices', text: NEWER }])
  })

  test('for a writer who has become a viewer', async ({ page, server }) => {
    const { uid } = await saveOffline(page, server)
    server.records.merge(`workspaces/w1/members/${uid}`, { role: 'viewer' })
    await comeBack(page)
    await unsavedTextNotice(page).getByRole('button', { name: 'Take a look' }).click({ timeout: 20_000 })
    await expect(page.getByRole('dialog')).toContainText(NEWER)
  })

  test('and links back to its contact', async ({ page, server }) => {
    const times = { createdAt: new Date(), updatedAt: new Date() }
    server.records.set('workspaces/w1/fieldDefs/hair', { label: 'Hair', type: 'text' })
    server.records.set('workspaces/w1/conversations/ida', { ...times, participant: { name: 'Ida' } })
    await enterWorkspace(page, server)
    await page.goto('/w/w1/contacts')
    await page.getByRole('button', { name: 'Ida' }).first().click()
    const hair = page.getByRole('textbox', { name: 'Hair' })
    await hair.fill('Blond')
    await page.context().setOffline(true)
    await press(page.getByRole('dialog'), 'Save')
    await expect(page.getByText('is kept on this device')).toBeVisible()
    await press(page.getByRole('dialog'), 'Close: Contact')
    // The contact is closed and another screen is open when the connection returns, so the link
    // has to lead all the way back to it.
    await openScreen(page, 'Media')
    await page.context().setOffline(false)
    await unsavedTextNotice(page).getByRole('button', { name: 'Take a look' }).click({ timeout: 20_000 })
    await page.getByRole('dialog').getByRole('link', { name: 'Go there' }).click()
    await expect(hair).toHaveValue('Blond')
    await press(page.getByRole('dialog'), 'Close: Contact')
    await expect(page).toHaveURL('/w/w1/contacts')
  })
})
