import { canonicalJson } from '../../../../shared/merging.ts'

/**
 * How to merge the edits of one kind of record. Never change an edit in place: `serializeEdit` caches its result for
 * each object.
 */
export interface MergeRules<Edit> {
  empty: Edit
  /** Whether a new record is worth saving. */
  hasContent: (edit: Edit) => boolean
  /** Applies the local changes since `base` to `remote`. */
  merge: (base: Edit, local: Edit, remote: Edit) => Edit
  /**
   * The new `base` after a save that got no answer. Parts that are the same in `sent` and `stored` have been saved, and
   * are taken from `stored`. The others are taken from the old `base`.
   */
  findBase: (base: Edit, sent: Edit, stored: Edit) => Edit
  /** Normalises an edit as a save does, such as by trimming texts. */
  normalize?: (edit: Edit) => Edit
  /** Whether both sides have changed the same part differently, so that a person has to decide. */
  hasConflict: (base: Edit, local: Edit, remote: Edit) => boolean
}

const serializedEdits = new WeakMap<object, string>()

export function serializeEdit(edit: object): string {
  const known = serializedEdits.get(edit)
  if (known !== undefined) return known
  const text = Array.isArray(edit)
    ? `[${edit.map(textOf).join()}]`
    : `{${Object.entries(edit)
        // The database doesn't keep the order of keys. A field that is null counts as missing.
        .filter(([, value]) => value !== null && value !== undefined)
        .sort(([a], [b]) => (a < b ? -1 : 1))
        .map(([name, value]) => `${JSON.stringify(name)}:${textOf(value)}`)
        .join()}}`
  serializedEdits.set(edit, text)
  return text
}

const textOf = (value: unknown): string =>
  value && typeof value === 'object' && !('toJSON' in value) ? serializeEdit(value) : canonicalJson(value)
