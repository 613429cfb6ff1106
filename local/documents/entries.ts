import type { DocumentChange, StoredDocument } from './document.ts'
import { sizeOf, TooLargeError } from './size.ts'
import type { Fields, Value } from './values.ts'

/** What a client may write, as the hosted database has it. */
export const MAX_DOCUMENT_ENTRIES = 40_000

/** The backend has room here too. */
export const MAX_STORED_ENTRIES = 1.5 * MAX_DOCUMENT_ENTRIES

/** The least that a value takes in memory, however little it counts for. */
const VALUE_BYTES = 40

const known = new WeakMap<StoredDocument, number>()

/** Every field and every element of a list, however deep. */
function entriesOf(document: StoredDocument): number {
  let entries = known.get(document)
  if (entries === undefined) {
    entries = entriesOfMap(document.fields)
    known.set(document, entries)
  }
  return entries
}

/** How many bytes of memory a document takes, roughly. */
export const heldBy = (document: StoredDocument): number =>
  Math.max(sizeOf(document), VALUE_BYTES * entriesOf(document))

/** One that had more before there was a limit may still lose some. */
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
