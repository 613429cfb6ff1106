import type { DocumentChange, StoredDocument } from './document.ts'
import { TooLargeError } from './size.ts'
import type { Fields, Value } from './values.ts'

/** Firestore's limit of index entries for a document. Here, it applies only to writes by clients. */
export const MAX_DOCUMENT_ENTRIES = 40_000

/**
 * The limit for the backend's own writes. It is higher, because the backend must be able to add results to a document
 * that a client has filled.
 */
export const MAX_STORED_ENTRIES = 1.5 * MAX_DOCUMENT_ENTRIES

const cachedCounts = new WeakMap<StoredDocument, number>()

function countEntries(document: StoredDocument): number {
  let entries = cachedCounts.get(document)
  if (entries === undefined) {
    entries = countMapEntries(document.fields)
    cachedCounts.set(document, entries)
  }
  return entries
}

/** A document that is already over the limit may still change, if it doesn't get more entries. */
export function checkEntries({ path, before, after }: DocumentChange, limit: number): void {
  if (!after || countEntries(after) <= limit || (before && countEntries(after) <= countEntries(before)))
    return
  throw new TooLargeError('INVALID_ARGUMENT', `too many index entries for entity ${path}`)
}

function countMapEntries(fields: Fields): number {
  let entries = 0
  for (const name of Object.keys(fields)) entries += 1 + countValueEntries(fields[name] as Value)
  return entries
}

function countValueEntries({ arrayValue, mapValue }: Value): number {
  if (mapValue) return countMapEntries(mapValue.fields ?? {})
  let entries = 0
  for (const value of arrayValue?.values ?? []) entries += 1 + countValueEntries(value)
  return entries
}
