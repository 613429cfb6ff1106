import { StatusError } from '../status.ts'
import type { DocumentChange, StoredDocument } from './document.ts'
import { type Fields, kindOf, type Value } from './values.ts'

/** The hosted database's limit for a document. This local database applies it only to writes by clients. */
export const MAX_DOCUMENT_BYTES = 1_048_576

/** The limit for the backend, which must be able to add results to a document that a client has filled. */
export const MAX_STORED_BYTES = 1.5 * MAX_DOCUMENT_BYTES

export class TooLargeError extends StatusError {}

const cachedSizes = new WeakMap<StoredDocument, number>()

/** The size in bytes, as the hosted database counts it. */
export function sizeOf(document: StoredDocument): number {
  let size = cachedSizes.get(document)
  if (size === undefined) {
    size = sizeOfPath(document.path) + sizeOfMap(document.fields)
    cachedSizes.set(document, size)
  }
  return size
}

/** A document that is already over the limit can still be changed, if it doesn't grow. */
export function checkSize({ path, before, after }: DocumentChange, limit: number): void {
  if (!after || sizeOf(after) <= limit || (before && sizeOf(after) <= sizeOf(before))) return
  const [size, max] = [sizeOf(after), limit].map((bytes) => bytes.toLocaleString('en'))
  throw new TooLargeError(
    'INVALID_ARGUMENT',
    `Document '${path}' cannot be written because its size (${size} bytes) exceeds the maximum allowed size of ` +
      `${max} bytes.`,
  )
}

const sizeOfText = (text: string) => Buffer.byteLength(text) + 1

const sizeOfPath = (path: string) => path.split('/').reduce((sum, name) => sum + sizeOfText(name), 16)

function sizeOfMap(fields: Fields): number {
  let size = 32
  for (const name of Object.keys(fields)) size += sizeOfText(name) + sizeOfValue(fields[name] as Value)
  return size
}

function sizeOfValue(value: Value): number {
  switch (kindOf(value)) {
    case 'nullValue':
    case 'booleanValue':
      return 1
    case 'number':
    case 'timestampValue':
      return 8
    case 'stringValue':
      return sizeOfText(value.stringValue ?? '')
    case 'bytesValue':
      return Buffer.byteLength(value.bytesValue ?? '', 'base64')
    case 'referenceValue':
      return sizeOfPath((value.referenceValue ?? '').split('/documents/').at(-1) as string)
    case 'geoPointValue':
      return 16
    case 'arrayValue':
      return (value.arrayValue?.values ?? []).reduce((sum, one) => sum + sizeOfValue(one), 0)
    case 'mapValue':
      return sizeOfMap(value.mapValue?.fields ?? {})
  }
}
