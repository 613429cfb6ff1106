import { formOf } from '../../services/places.ts'
import { dropUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { editText } from './editRules.ts'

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

/** Whether the words are of a record that the server has never had. */
export const isOfNewRecord = <Edit extends object>(
  { before, isGone }: KeptEdit<Edit>,
  empty: Edit,
): boolean => !isGone && editText(before) === editText(empty)

/** Forgets what was written of a record that its writer has deleted. */
export function dropWordsOf(uid: string, id: string): void {
  for (const place of unsavedNames(uid)) if (formOf(place) === id) dropUnsaved(uid, place)
}
