import type { DocumentChange, StoredDocument } from './document.ts'
import { sizeOf, TooLargeError } from './size.ts'
import type { Fields, Value } from './values.ts'

/** The hosted database's limit for documents that clients write. */
export const MAX_DOCUMENT_ENTRIES = 40_000

/** The limit for the backend, which must be able to add results to a document that a client has filled. */
export const MAX_STORED_ENTRIES = 1.5 * MAX_DOCUMENT_ENTRIES

/** The least memory that a value takes, in bytes, even if the database counts less for it. */
const VALUE_BYTES = 40

const known = new WeakMap<StoredDocument, number>()

/** Counts every field and list element, at any depth. */
function entriesOf(document: StoredDocument): number {
  let entries = known.get(document)
  if (entries === undefined) {
    entries = entriesOfMap(document.fields)
    known.set(document, entries)
  }
  return entries
}

/** Roughly how many bytes of memory a document takes. */
export const heldBy = (document: StoredDocument): number =>
  Math.max(sizeOf(document), VALUE_BYTES * entriesOf(document))

/** Throws if the change leaves too many entries. A document that is already over the limit may still lose some. */
export function checkEntries({ path, before, after }: DocumentChange, limit: number): void {
  if (!after || entriesOf(after) <= limit || (before && entriesOf(after) <= entriesOf(before))) return
  throw new TooLargeError('INVALID_ARGUMENT', `too many index entries for entity ${path}`)
}

function entriesOfMap(fields: Fields): number {
  let entries = 0
  for (const name of Object.keys(fields)) entries += 1 + entriesIn(fields[name] as Value)
  return entries
}

function entriesIn({ arrayValue, mapValue }: Value): number {
  if (mapValue) return entriesOfMap(mapValue.fields ?? {})
  let entries = 0
  for (const value of arrayValue?.values ?? []) entries += 1 + entriesIn(value)
  return entries
}
