import { isRecord, toRecord } from '../../../../shared/stored.ts'
import { isLostConnection } from '../../i18n/errorText.ts'
import { formOfSlot, runIfNotOpen } from '../../services/draftSlots.ts'
import { dropUnsaved, readUnsaved, storeUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import { isForNewRecord, readBackup } from './editBackup.ts'
import { serializeEdit } from './mergeRules.ts'
import type { SharedRecords } from './sharedRecords.ts'
import { ThreeWayMerge } from './ThreeWayMerge.ts'

class UnsavableEditError extends Error {}

/**
 * Saves edits that closed editors have left in the browser's storage, such as after a lost connection. An edit with a
 * conflict stays there.
 */
export async function saveLeftoverEdits<Item, Edit extends object, How>(
  records: SharedRecords<Item, Edit, How>,
  wsId: string,
  uid: string,
): Promise<void> {
  for (const slot of unsavedNames(uid)) {
    const { edit } = toRecord(readUnsaved(uid, slot))
    if (isRecord(edit) && records.isOfThisKind(edit as Edit)) await saveBackup(records, wsId, uid, slot)
  }
}

async function saveBackup<Item, Edit extends object, How>(
  records: SharedRecords<Item, Edit, How>,
  wsId: string,
  uid: string,
  slot: string,
): Promise<void> {
  const { rules, canCreate = false, canSave, save: saveRecord, isFullySaved = () => true } = records
  const read = () => readBackup(rules, uid, slot)
  // `runIfNotOpen` skips an edit that is open in an editor, which saves it itself. But an editor may open the edit
  // during this save. `sent` then tells it that the new values on the server are the member's own, not a conflict.
  const started = await runIfNotOpen(uid, slot, () => {
    const found = read()
    if (found?.wsId !== wsId) return null
    const merge = new ThreeWayMerge(rules, found.before, found.edit, found.sent)
    if (!merge.hasChanges) return null
    merge.rememberSent()
    const kept = { ...found, sent: merge.sent }
    storeUnsaved(uid, slot, kept)
    return { kept, merge }
  })
  if (!started) return
  const { kept, merge } = started
  const mayCreate = canCreate && isForNewRecord(kept, rules.empty)
  const editOf = records.createReader()
  try {
    const saved = saveRecord(wsId, formOfSlot(slot), (stored) => {
      if (!stored && !mayCreate) throw new UnsavableEditError('The record is deleted.')
      const remote = stored ? editOf(stored) : rules.empty
      if ((stored && !canSave(stored)) || merge.conflictsWith(remote))
        throw new UnsavableEditError('Others have changed it.')
      return merge.mergeForSave(remote)
    })
    await requireDelivery(saved)
    await runIfNotOpen(uid, slot, () => {
      // An edit that has changed during the save stays in the browser's storage.
      if (serializeEdit(read() ?? {}) !== serializeEdit(kept)) return
      dropUnsaved(uid, slot)
      // A new time of a post, for example, can't be saved here. So it stays in the browser's storage.
      if (!isFullySaved(kept)) storeUnsaved(uid, slot, { ...kept, before: kept.edit, sent: undefined })
    })
  } catch (failure) {
    if (failure instanceof UnsavableEditError || isLostConnection(failure as Error)) return
    console.warn('[editing] what was left is not saved', failure)
  }
}
