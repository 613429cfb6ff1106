import { isRecord, recordOf } from '../../../../shared/stored.ts'
import { formOf } from '../../services/places.ts'
import { dropUnsaved, readUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { type EditRules, editText } from './editRules.ts'

/** An unsaved edit in the browser's storage. Some editors add fields of their own. */
export interface KeptEdit<Edit> {
  wsId?: string
  edit: Edit
  /** The version that the edit was made from. */
  before: Edit
  /** Saves without an answer, which the server may have stored. */
  sent?: Edit[]
  /** The record was deleted by somebody else, and must not be created again without asking. */
  isGone?: boolean
}

/** Reads and normalises a stored edit, which may come from an older build. */
export function readKept<Edit extends object>(
  { empty, tidied = (edit) => edit }: EditRules<Edit>,
  uid: string,
  place: string,
): KeptEdit<Edit> | null {
  const { edit, before, sent, ...beside } = recordOf(readUnsaved(uid, place))
  if (!isRecord(edit)) return null
  const soundOf = (words: unknown) => tidied({ ...empty, ...recordOf(words) })
  const arrivals = [sent].flat().filter(isRecord)
  return { ...beside, edit: soundOf(edit), before: soundOf(before), sent: arrivals.map(soundOf) }
}

/** Whether the record has never been saved. */
export const isOfNewRecord = <Edit extends object>(
  { before, isGone }: KeptEdit<Edit>,
  empty: Edit,
): boolean => !isGone && editText(before) === editText(empty)

/** Deletes the unsaved edits of a record that was deleted. */
export function dropWordsOf(uid: string, id: string): void {
  for (const place of unsavedNames(uid)) if (formOf(place) === id) dropUnsaved(uid, place)
}
