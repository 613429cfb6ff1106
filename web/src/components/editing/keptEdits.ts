import { dropUnsaved, keepUnsaved, readUnsaved } from '../../services/unsaved.ts'
import { editText } from './editRules.ts'

/** What lies on the device of a record that somebody is writing. Editors keep more beside it. */
export interface KeptEdit<Edit> {
  wsId?: string
  edit: Edit
  /** What the edit was made from. */
  before: Edit
  /** What of it was on its way, where anything was. */
  sent?: Edit
}

/** Whether the words are of a record that the server has never had. */
export const isOfNewRecord = <Edit extends object>({ before }: KeptEdit<Edit>, empty: Edit): boolean =>
  editText(before) === editText(empty)

/** Keeps the words of a new record that the server has refused. They may be older than what already lies there. */
export function keepRefused<Edit>(wsId: string, uid: string, id: string, words: Edit, empty: Edit): void {
  const kept = readUnsaved<KeptEdit<Edit>>(uid, id)
  const refused = { edit: words, ...kept, wsId, before: empty, sent: undefined }
  keepUnsaved(uid, id, refused satisfies KeptEdit<Edit>)
}

/** Forgets what the server has taken, unless something beside it is not saved yet. */
export function dropSaved<Kept extends KeptEdit<object>>(
  uid: string,
  name: string,
  saved: Kept['edit'],
  isRestSaved: (kept: Kept) => boolean = () => true,
): void {
  const kept = readUnsaved<Kept>(uid, name)
  if (!kept || editText(kept.edit) !== editText(saved)) return
  if (isRestSaved(kept)) dropUnsaved(uid, name)
  else keepUnsaved(uid, name, { ...kept, before: saved, sent: undefined } satisfies Kept)
}

/** An editor that began with no record goes on with the one that has come of it. */
export function renameKept(uid: string, from: string, to: string): void {
  const kept = readUnsaved(uid, from)
  if (kept) keepUnsaved(uid, to, kept)
  dropUnsaved(uid, from)
}
