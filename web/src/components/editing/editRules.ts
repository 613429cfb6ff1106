import { contentText } from '../../../../shared/merging.ts'

/** What an editor knows of its records. An edit is never changed: every change makes a new one. */
export interface EditRules<Edit> {
  /** An edit with nothing in it. */
  empty: Edit
  /** Whether somebody would miss it. */
  hasContent: (edit: Edit) => boolean
  /** What `mine` has changed since `before`, laid over `theirs`. */
  merge: (before: Edit, mine: Edit, theirs: Edit) => Edit
  /** What both have in common: what was sent where it has arrived, else what was there before. */
  commonGround: (before: Edit, sent: Edit, stored: Edit) => Edit
  /** Whether both have changed the same, so that a person has to decide. */
  isContested: (before: Edit, mine: Edit, theirs: Edit) => boolean
}

const texts = new WeakMap<object, string>()

/** Two edits with the same text are the same. Every key press asks several times. */
export function editText(edit: object): string {
  const text = texts.get(edit) ?? contentText(edit)
  texts.set(edit, text)
  return text
}
