import { isRecord, toRecord } from '../../../../shared/stored.ts'
import { formOfSlot } from '../../services/draftSlots.ts'
import { dropUnsaved, readUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { type MergeRules, serializeEdit } from './mergeRules.ts'

/** An unsaved edit in the browser's storage. */
export interface EditBackup<Edit> {
  wsId?: string
  edit: Edit
  before: Edit
  /** Saves without an answer, which the server may have stored. */
  sent?: Edit[]
  /** The record was deleted, and must not be created again without asking. */
  isGone?: boolean
}

/** Normalises the stored edit, which may come from an older build. */
export function readBackup<Edit extends object>(
  { empty, normalize = (edit) => edit }: MergeRules<Edit>,
  uid: string,
  slot: string,
): EditBackup<Edit> | null {
  const { edit, before, sent, ...otherFields } = toRecord(readUnsaved(uid, slot))
  if (!isRecord(edit)) return null
  const normalizeStored = (stored: unknown) => normalize({ ...empty, ...toRecord(stored) })
  const sentEdits = [sent].flat().filter(isRecord)
  return {
    ...otherFields,
    edit: normalizeStored(edit),
    before: normalizeStored(before),
    sent: sentEdits.map(normalizeStored),
  }
}

export const isForNewRecord = <Edit extends object>(
  { before, isGone }: EditBackup<Edit>,
  empty: Edit,
): boolean => !isGone && serializeEdit(before) === serializeEdit(empty)

export function deleteBackups(uid: string, id: string): void {
  for (const slot of unsavedNames(uid)) if (formOfSlot(slot) === id) dropUnsaved(uid, slot)
}
