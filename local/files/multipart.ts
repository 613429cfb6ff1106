/*
 * Splits the body of a single-request upload at its boundary. It searches the raw bytes and
 * decodes only the metadata as text, so binary content stays intact.
 */
import { toRecord } from '../../shared/stored.ts'
import { parseJson } from '../http.ts'
import { StatusError } from '../status.ts'
import type { SentMetadata } from './metadata.ts'

interface SmallUpload {
  metadata: SentMetadata
  content: Buffer
}

/** A small upload is a single request: the metadata as JSON, then the content. */
export function parseMultipart(contentType: string, body: Buffer): SmallUpload {
  const boundary = /boundary=([^;]+)/.exec(contentType)?.[1]
  const metadataStart = body.indexOf('\r\n\r\n') + 4
  const metadataEnd = body.indexOf(`\r\n--${boundary}`, metadataStart)
  const contentStart = body.indexOf('\r\n\r\n', metadataEnd + 1) + 4
  const contentEnd = body.lastIndexOf(`\r\n--${boundary}--`)
  // A failed search gives -1, so a start without its blank line is 3, which is below 4. Equal
  // content positions are valid: the file is empty.
  if (!boundary || metadataStart < 4 || metadataEnd < 0 || contentStart < 4 || contentEnd < contentStart) {
    throw new StatusError('INVALID_ARGUMENT', 'The upload has no two parts.')
  }
  const metadata = toRecord(parseJson(body.subarray(metadataStart, metadataEnd).toString('utf8')))
  return { metadata, content: body.subarray(contentStart, contentEnd) }
}
