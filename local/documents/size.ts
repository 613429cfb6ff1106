import { StatusError } from '../status.ts'
import type { DocumentChange, StoredDocument } from './document.ts'
import { type Fields, kindOf, type Value } from './values.ts'

/** What a client may write, as the hosted database has it. */
export const MAX_DOCUMENT_BYTES = 1_048_576

/** The backend has room to tell, in the same document, what became of it. */
export const MAX_STORED_BYTES = 1.5 * MAX_DOCUMENT_BYTES

export class TooLargeError extends StatusError {}

const known = new WeakMap<StoredDocument, number>()

/** How many bytes a document counts for, by the hosted database's rules. */
export function sizeOf(document: StoredDocument): number {
  let size = known.get(document)
  if (size === undefined) {
    size = sizeOfPath(document.path) + sizeOfMap(document.fields)
    known.set(document, size)
  }
  return size
}

/** One that was larger before there was a limit may still become smaller. */
export function checkSize({ path, before, after }: DocumentChange, limit: number): void {
  if (!after || sizeOf(after) <= limit || (before && sizeOf(after) <= sizeOf(before))) return
  const [size, most] = [sizeOf(after), limit].map((bytes) => bytes.toLocaleString('en'))
  throw new TooLargeError(
    'INVALID_ARGUMENT',
    `Document '${path}' cannot be written because its size (${size} bytes) exceeds the maximum allowed size of ` +
      `${most} bytes.`,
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
