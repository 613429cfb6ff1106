import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { CONNECTION_LOST, expect, test } from './brindlemark.ts'
import { collectTexts, conflictMessage, delayAnswers, delayDatabaseUpdates, readField } from './conflicts.ts'
import { EDITABLE_FIELDS, type EditableField, openField } from './editableFields.ts'
import { enterWithChannels, navigateWithState } from './posting.ts'

/** These fields are also tested in two tabs. There is one for each way of saving. */
const IN_TWO_TABS = ['a post', 'the heading of a page', 'a tag', 'the voice of the brand']

const [OLD, NEWER] = ['Open until five', 'Closed on Friday']
// Texts of another field of the same record.
const [BESIDE, NEWER_BESIDE] = ['Gloss', 'Toning']
/** The word that the tests add to the end of a text. */
const WORD = 'today'

const saveButton = (page: Page, { saveLabel = '' }: EditableField) =>
  page.getByRole('button', { name: saveLabel, exact: true }).last()

async function write(page: Page, place: EditableField): Promise<void> {
  const field = place.field(page)
  await expect(field).toBeEditable()
  await field.press('Control+End')
  await field.pressSequentially(` ${WORD}${place.suffix ?? ''}`)
  if (place.saveLabel) await saveButton(page, place).click()
  else await field.blur()
}

for (const place of EDITABLE_FIELDS) {
  const { name, record, buildRecord, field, requires } = place
  const path = `workspaces/w1/${record}`
  const stored = ({ records }: LocalServer) =>
    JSON.stringify(records.list(`workspaces/w1/${record.split('/')[0]}`))

  async function begin(page: Page, server: LocalServer): Promise<void> {
    const now = new Date()
    server.records.set('workspaces/w1/fieldDefs/hair', { label: 'Hair', type: 'text' })
    server.records.set('workspaces/w1/posts/planned', { status: 'draft', scheduledAt: now })
    if (buildRecord) server.records.set(path, { createdAt: now, updatedAt: now, ...buildRecord(OLD, BESIDE) })
    await enterWithChannels(page, server, ['instagram1'])
    await openField(page, place)
    await expect(field(page)).toBeEditable()
    if (requires) await expect(requires(page)).toBeVisible()
    await expect.poll(() => readField(field(page))).toBe(buildRecord ? OLD : '')
  }

  async function writeOffline(page: Page): Promise<void> {
    await page.context().setOffline(true)
    await write(page, place)
    await navigateWithState(page, '/w/w1/dashboard', {})
  }

  test.describe(name, () => {
    test('is restored after its page was closed before the save', async ({ page, server, consoleWatch }) => {
      consoleWatch.allow(CONNECTION_LOST)
      consoleWatch.allow(/FirebaseError: internal/)
      await begin(page, server)
      server.faults.cut(true)
      await write(page, place)
      await page.goto('about:blank')
      server.faults.clear()
      await openField(page, place)
      await expect.poll(async () => stored(server) + (await readField(field(page)))).toContain(WORD)
    })

    test('written offline is merged with the changes of others', async ({ page, server, consoleWatch }) => {
      consoleWatch.allow(CONNECTION_LOST)
      await begin(page, server)
      await writeOffline(page)
      if (buildRecord) server.records.merge(path, buildRecord(OLD, NEWER_BESIDE))
      await page.context().setOffline(false)
      await openField(page, place)
      // On return, a form still has to be saved with its button.
      await expect(async () => {
        if (place.saveLabel && !stored(server).includes(WORD))
          await saveButton(page, place).click({ timeout: 1000 })
        expect(stored(server).split(WORD)).toHaveLength(2)
      }).toPass()
      if (buildRecord) expect(stored(server)).toContain(NEWER_BESIDE)
    })

    if (!buildRecord) return

    test('written offline never replaces newer text without asking', async ({
      page,
      server,
      consoleWatch,
    }) => {
      consoleWatch.allow(CONNECTION_LOST)
      await begin(page, server)
      await writeOffline(page)
      server.records.merge(path, buildRecord(NEWER, BESIDE))
      const old = collectTexts(OLD, server, path)
      delayDatabaseUpdates(server)
      await page.context().setOffline(false)
      await openField(page, place)
      await expect.poll(() => readField(field(page))).toContain(WORD)
      if (place.saveLabel) await saveButton(page, place).click()
      await expect.poll(async () => old.size > 0 || (await conflictMessage(page).isVisible())).toBe(true)
      expect([...old]).toEqual([])
    })

    test('written on an outdated copy never replaces newer text without asking', async ({ page, server }) => {
      await begin(page, server)
      await page.goto('about:blank')
      server.records.merge(path, buildRecord(NEWER, BESIDE))
      const old = collectTexts(OLD, server, path)
      delayDatabaseUpdates(server)
      await openField(page, place)
      await write(page, place)
      await expect
        .poll(async () => stored(server).includes(WORD) || (await conflictMessage(page).isVisible()))
        .toBe(true)
      expect([...old]).toEqual([])
    })

    if (!IN_TWO_TABS.includes(name)) return

    test('an idle second tab removes no text, and causes no conflict', async ({ page, server }) => {
      await begin(page, server)
      const writing = await page.context().newPage()
      await openField(writing, place)
      await expect.poll(() => readField(field(writing))).toBe(OLD)
      await delayAnswers(writing)
      await write(writing, place)
      // Types on before the save is answered, and then saves again.
      await writing.waitForTimeout(600)
      await field(writing).press('Control+End')
      await field(writing).pressSequentially(' and later')
      if (place.saveLabel) await expect(saveButton(writing, place)).toBeEnabled()
      if (place.saveLabel) await saveButton(writing, place).click()
      else await field(writing).blur()
      await expect.poll(() => stored(server)).toContain(`${OLD} ${WORD} and later`)
      await writing.waitForTimeout(2500)
      for (const tab of [writing, page]) await expect(conflictMessage(tab)).toBeHidden()
      // An entry of a list closes its fields once it is saved, so there may be no text to read.
      expect([`${OLD} ${WORD} and later`, '']).toContain(await readField(field(writing)))
    })
  })
}
