import { isRecord, recordOf } from '../../../../shared/stored.ts'
import { isLostConnection } from '../../i18n/errorText.ts'
import { reached } from '../../services/delivered.ts'
import { formOf, ifLeft } from '../../services/places.ts'
import { dropUnsaved, keepUnsaved, readUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { editText } from './editRules.ts'
import { isOfNewRecord, readKept } from './keptEdits.ts'
import type { SharedRecords } from './sharedRecords.ts'
import { Words } from './Words.ts'

/** The edit stays in the browser's storage: it conflicts with a change, or the record is deleted or locked. */
class Waits extends Error {}

/**
 * Saves edits that an earlier session left in the browser's storage, such as after a lost connection. An edit with a
 * conflict stays there until its author opens the record.
 */
export async function saveLeft<Item, Edit extends object, How>(
  records: SharedRecords<Item, Edit, How>,
  wsId: string,
  uid: string,
): Promise<void> {
  for (const place of unsavedNames(uid)) {
    const { edit } = recordOf(readUnsaved(uid, place))
    if (isRecord(edit) && records.isOurs(edit as Edit)) await saveAt(records, wsId, uid, place)
  }
}

async function saveAt<Item, Edit extends object, How>(
  records: SharedRecords<Item, Edit, How>,
  wsId: string,
  uid: string,
  place: string,
): Promise<void> {
  const { rules, begins = false, maySave, change, isRestSaved = () => true } = records
  const read = () => readKept(rules, uid, place)
  // Skipped while an editor has the record open: it saves the edit itself. The edit is marked as sent, for an editor
  // that opens meanwhile.
  const begun = await ifLeft(uid, place, () => {
    const found = read()
    if (found?.wsId !== wsId) return null
    const words = new Words(rules, found.before, found.edit, found.sent)
    if (!words.hasNews) return null
    words.noteSent()
    const kept = { ...found, sent: words.sent }
    keepUnsaved(uid, place, kept)
    return { kept, words }
  })
  if (!begun) return
  const { kept, words } = begun
  const mayBegin = begins && isOfNewRecord(kept, rules.empty)
  const editOf = records.reader()
  try {
    const saved = change(wsId, formOf(place), (stored) => {
      if (!stored && !mayBegin) throw new Waits('The record is deleted.')
      const now = stored ? editOf(stored) : rules.empty
      if ((stored && !maySave(stored)) || words.isContestedBy(now)) throw new Waits('Others have changed it.')
      return words.sendOver(now)
    })
    await reached(saved)
    await ifLeft(uid, place, () => {
      // The edit may have changed during the save.
      if (editText(read() ?? {}) !== editText(kept)) return
      dropUnsaved(uid, place)
      if (!isRestSaved(kept)) keepUnsaved(uid, place, { ...kept, before: kept.edit, sent: undefined })
    })
  } catch (failure) {
    if (failure instanceof Waits || isLostConnection(failure as Error)) return
    console.warn('[editing] what was left is not saved', failure)
  }
}
