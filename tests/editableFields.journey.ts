/*
 * Runs one browser test for each entry of the list of editable fields and checks what ends up in
 * the stored record. An entry with a save label must store nothing until its button is pressed,
 * while the other entries must store text by themselves, even text typed offline. Each test stores
 * a record with known words, opens the field, types at its end and searches the record's JSON for
 * the result. Meanwhile another field of the same record is changed directly on the server, to
 * show that saving keeps that change.
 */
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { CONNECTION_LOST, expect, test } from './brindlemark.ts'
import { EDITABLE_FIELDS, type EditableField, openField, readField } from './editableFields.ts'
import { enterWithChannels, navigateWithState } from './posting.ts'

const [OLD, OTHER_TEXT, NEWER_OTHER_TEXT] = ['Open until five', 'Gloss', 'Toning']

const stored = ({ records }: LocalServer, { record }: EditableField) =>
  JSON.stringify(records.get(`workspaces/w1/${record}`))

/**
 * Waits until the field shows `OLD`, because words typed before the record has loaded could be
 * lost or land in the wrong place.
 */
async function openFilledField(page: Page, server: LocalServer, editable: EditableField): Promise<void> {
  const now = new Date()
  server.records.set('workspaces/w1/fieldDefs/hair', { label: 'Hair', type: 'text' })
  const record = { createdAt: now, updatedAt: now, ...editable.buildRecord(OLD, OTHER_TEXT) }
  server.records.set(`workspaces/w1/${editable.record}`, record)
  await enterWithChannels(page, server, ['instagram1'])
  await openField(page, editable)
  await expect(editable.field(page)).toBeEditable()
  await expect.poll(() => readField(editable.field(page))).toBe(OLD)
}

/**
 * Moves the cursor to the end first, so that 'Open until five' becomes 'Open until five today' and
 * the old text stays part of the expected result.
 */
async function type(page: Page, { field }: EditableField, words: string): Promise<void> {
  await field(page).press('Control+End')
  await field(page).pressSequentially(words)
}

const changeOtherField = ({ records }: LocalServer, { record, buildRecord }: EditableField) =>
  records.merge(`workspaces/w1/${record}`, buildRecord(OLD, NEWER_OTHER_TEXT))

for (const editable of EDITABLE_FIELDS) {
  const { name, saveLabel, savesWhole, field } = editable

  if (saveLabel) {
    test(`${name}: only Save saves, and leaves a colleague's changes alone`, async ({ page, server }) => {
      await openFilledField(page, server, editable)
      await type(page, editable, ' tried')
      // Leaving without Save must drop ' tried', so the field opened again shows `OLD` alone.
      await navigateWithState(page, '/w/w1/dashboard', {})
      await openField(page, editable)
      await expect.poll(() => readField(field(page))).toBe(OLD)

      await type(page, editable, ' today')
      // A save that replaces the whole record would overwrite this change, so such entries skip
      // it.
      if (!savesWhole) changeOtherField(server, editable)
      await page.getByRole('button', { name: saveLabel, exact: true }).last().click()
      await expect.poll(() => stored(server, editable)).toContain(`${OLD} today`)
      if (!savesWhole) expect(stored(server, editable)).toContain(NEWER_OTHER_TEXT)
      await expect(page.getByRole('alertdialog')).toHaveCount(0)
    })
  } else {
    test(`${name}: what is written offline is saved later, beside a colleague's changes`, async ({
      page,
      server,
      consoleWatch,
    }) => {
      consoleWatch.allow(CONNECTION_LOST)
      await openFilledField(page, server, editable)
      await page.context().setOffline(true)
      await type(page, editable, ' today')
      await field(page).blur()
      await navigateWithState(page, '/w/w1/dashboard', {})
      changeOtherField(server, editable)
      await page.context().setOffline(false)
      // The longer timeout leaves the client time to connect again and send what it has kept.
      await expect.poll(() => stored(server, editable), { timeout: 30_000 }).toContain(`${OLD} today`)
      expect(stored(server, editable)).toContain(NEWER_OTHER_TEXT)
    })
  }
}
