import { isRecord, recordOf } from '../../../../shared/stored.ts'
import { formOf } from '../../services/places.ts'
import { dropUnsaved, readUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { type EditRules, editText } from './editRules.ts'

/** What lies on the device of a record that somebody is writing. Editors keep more beside it. */
export interface KeptEdit<Edit> {
  wsId?: string
  edit: Edit
  /** What the edit was made from. */
  before: Edit
  /** What of it was on its way, and may have arrived. */
  sent?: Edit[]
  /** Somebody has deleted the record, which must not come back by itself. */
  isGone?: boolean
}

/** What lies at the place, made sound: another build may have kept it in another way. */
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

/** Whether the words are of a record that the server has never had. */
export const isOfNewRecord = <Edit extends object>(
  { before, isGone }: KeptEdit<Edit>,
  empty: Edit,
): boolean => !isGone && editText(before) === editText(empty)

/** Forgets what was written of a record that its writer has deleted. */
export function dropWordsOf(uid: string, id: string): void {
  for (const place of unsavedNames(uid)) if (formOf(place) === id) dropUnsaved(uid, place)
}
