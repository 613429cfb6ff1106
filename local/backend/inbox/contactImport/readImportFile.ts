/*
 * Parses the bytes of a contact file and returns its rows together with the detected source and a
 * fingerprint. A `problem` is returned with the rest, so callers have to look at it themselves.
 */
import { createHash } from 'node:crypto'
import { detectSource } from '../../../../shared/inbox/contactImport/columnMapping.ts'
import { findFileProblem } from '../../../../shared/inbox/contactImport/findFileProblem.ts'
import { decodeText, parseCsv } from '../../../../shared/inbox/contactImport/parseCsv.ts'

export function readImportFile(bytes: Uint8Array) {
  const file = parseCsv(decodeText(bytes))
  const { headers, rows, total } = file
  // The hash covers the raw bytes, not the parsed rows, so even a changed line ending gives
  // another `sha256`.
  return {
    headers,
    rows,
    total,
    platform: detectSource(headers),
    problem: findFileProblem(bytes, file),
    sha256: createHash('sha256').update(bytes).digest('hex'),
  }
}
