import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { CONNECTION_LOST, expect, test } from './brindlemark.ts'
import { collectTexts, conflictMessage, delayAnswers, delayDatabaseUpdates, readField } from './conflicts.ts'
import { EDITABLE_FIELDS, type EditableField, openField } from './editableFields.ts'
import { enterWithChannels, navigateWithState } from './posting.ts'

const IN_TWO_TABS = ['a post', 'the heading of a page', 'a tag', 'the voice of the brand']

const [OLD, NEWER] = ['Open until five', 'Closed on Friday']
const [OTHER_TEXT, NEWER_OTHER_TEXT] = ['Gloss', 'Toning']
const WORD = 'today'

const saveButton = (page: Page, { saveLabel = '' }: EditableField) =>
  page.getByRole('button', { name: saveLabel, exact: true }).last()

async function typeWord(page: Page, editable: EditableField): Promise<void> {
  const field = editable.field(page)
  await expect(field).toBeEditable()
  await field.press('Control+End')
  await field.pressSequentially(` ${WORD}${editable.suffix ?? ''}`)
  if (editable.saveLabel) await saveButton(page, editable).click()
  else await field.blur()
}

for (const editable of EDITABLE_FIELDS) {
  const { name, record, buildRecord, field, requires } = editable
  const path = `workspaces/w1/${record}`
  const stored = ({ records }: LocalServer) =>
    JSON.stringify(records.list(`workspaces/w1/${record.split('/')[0]}`))

  async function openFilledField(page: Page, server: LocalServer): Promise<void> {
    const now = new Date()
    server.records.set('workspaces/w1/fieldDefs/hair', { label: 'Hair', type: 'text' })
    server.records.set('workspaces/w1/posts/planned', { status: 'draft', scheduledAt: now })
    if (buildRecord)
      server.records.set(path, { createdAt: now, updatedAt: now, ...buildRecord(OLD, OTHER_TEXT) })
    await enterWithChannels(page, server, ['instagram1'])
    await openField(page, editable)
    await expect(field(page)).toBeEditable()
    if (requires) await expect(requires(page)).toBeVisible()
    await expect.poll(() => readField(field(page))).toBe(buildRecord ? OLD : '')
  }

  async function writeOffline(page: Page): Promise<void> {
    await page.context().setOffline(true)
    await typeWord(page, editable)
    await navigateWithState(page, '/w/w1/dashboard', {})
  }

  test.describe(name, () => {
    test('is restored after its page was closed before the save', async ({ page, server, consoleWatch }) => {
      consoleWatch.allow(CONNECTION_LOST)
      consoleWatch.allow(/FirebaseError: internal/)
      await openFilledField(page, server)
      server.faults.setOffline(true)
      await typeWord(page, editable)
      await page.goto('about:blank')
      server.faults.clear()
      await openField(page, editable)
      await expect.poll(async () => stored(server) + (await readField(field(page)))).toContain(WORD)
    })

    test('written offline is merged with the changes of others', async ({ page, server, consoleWatch }) => {
      consoleWatch.allow(CONNECTION_LOST)
      await openFilledField(page, server)
      await writeOffline(page)
      if (buildRecord) server.records.merge(path, buildRecord(OLD, NEWER_OTHER_TEXT))
      await page.context().setOffline(false)
      await openField(page, editable)
      await expect(async () => {
        if (editable.saveLabel && !stored(server).includes(WORD))
          await saveButton(page, editable).click({ timeout: 1000 })
        expect(stored(server).split(WORD)).toHaveLength(2)
      }).toPass()
      if (buildRecord) expect(stored(server)).toContain(NEWER_OTHER_TEXT)
    })

    if (!buildRecord) return

    test('written offline never replaces newer text without asking', async ({
      page,
      server,
      consoleWatch,
    }) => {
      consoleWatch.allow(CONNECTION_LOST)
      await openFilledField(page, server)
      await writeOffline(page)
      server.records.merge(path, buildRecord(NEWER, OTHER_TEXT))
      const old = collectTexts(OLD, server, path)
      delayDatabaseUpdates(server)
      await page.context().setOffline(false)
      await openField(page, editable)
      await expect.poll(() => readField(field(page))).toContain(WORD)
      if (editable.saveLabel) await saveButton(page, editable).click()
      await expect.poll(async () => old.size > 0 || (await conflictMessage(page).isVisible())).toBe(true)
      expect([...old]).toEqual([])
    })

    test('written on an outdated copy never replaces newer text without asking', async ({ page, server }) => {
      await openFilledField(page, server)
      await page.goto('about:blank')
      server.records.merge(path, buildRecord(NEWER, OTHER_TEXT))
      const old = collectTexts(OLD, server, path)
      delayDatabaseUpdates(server)
      await openField(page, editable)
      await typeWord(page, editable)
      await expect
        .poll(async () => stored(server).includes(WORD) || (await conflictMessage(page).isVisible()))
        .toBe(true)
      expect([...old]).toEqual([])
    })

    if (!IN_TWO_TABS.includes(name)) return

    test('an idle second tab removes no text, and causes no conflict', async ({ page, server }) => {
      await openFilledField(page, server)
      const typingTab = await page.context().newPage()
      await openField(typingTab, editable)
      await expect.poll(() => readField(field(typingTab))).toBe(OLD)
      await delayAnswers(typingTab)
      await typeWord(typingTab, editable)
      // Types on before the save is answered.
      await typingTab.waitForTimeout(600)
      await field(typingTab).press('Control+End')
      await field(typingTab).pressSequentially(' and later')
      if (editable.saveLabel) await expect(saveButton(typingTab, editable)).toBeEnabled()
      if (editable.saveLabel) await saveButton(typingTab, editable).click()
      else await field(typingTab).blur()
      await expect.poll(() => stored(server)).toContain(`${OLD} ${WORD} and later`)
      await typingTab.waitForTimeout(2500)
      for (const tab of [typingTab, page]) await expect(conflictMessage(tab)).toBeHidden()
      // The fields of a tag close once it is saved. There is then no text to read.
      expect([`${OLD} ${WORD} and later`, '']).toContain(await readField(field(typingTab)))
    })
  })
}
