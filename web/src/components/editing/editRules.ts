import { contentText } from '../../../../shared/merging.ts'

/** What an editor knows of its records. An edit is never changed: every change makes a new one. */
export interface EditRules<Edit> {
  /** An edit with nothing in it. */
  empty: Edit
  /** Whether somebody would miss it. */
  hasContent: (edit: Edit) => boolean
  /** The three-way merge: what `mine` has changed since `before`, laid over `theirs`. */
  merge: (before: Edit, mine: Edit, theirs: Edit) => Edit
  /** The common ancestor for a merge: what was sent where it has arrived, else what was there before. */
  commonGround: (before: Edit, sent: Edit, stored: Edit) => Edit
  /** What comes back of an edit that is saved, where that is tidied. */
  tidied?: (edit: Edit) => Edit
  /** Whether there is a conflict: both have changed the same, so that a person has to decide. */
  isContested: (before: Edit, mine: Edit, theirs: Edit) => boolean
}

const texts = new WeakMap<object, string>()

/**
 * Two edits with the same text are the same. Every key press asks several times, and changes little: what stays is not
 * written out again.
 */
export function editText(edit: object): string {
  const known = texts.get(edit)
  if (known !== undefined) return known
  const text = Array.isArray(edit)
    ? `[${edit.map(textOf).join()}]`
    : `{${Object.entries(edit)
        // As `contentText` has it: the database keeps no order in maps, and nothing chosen is nothing.
        .filter(([, value]) => value !== null && value !== undefined)
        .sort(([a], [b]) => (a < b ? -1 : 1))
        .map(([name, value]) => `${JSON.stringify(name)}:${textOf(value)}`)
        .join()}}`
  texts.set(edit, text)
  return text
}

const textOf = (value: unknown): string =>
  value && typeof value === 'object' && !('toJSON' in value) ? editText(value) : contentText(value)
