/*
 * Turns the bytes of a contact file into import rows in steps that share the module's variables.
 * `read` has to come first, `preview` then builds rows from what it has parsed, and `rows` hands
 * them out in slices. `contactRows` is the one entry, and picks the step by its name.
 */
import { createHash } from 'node:crypto'
import {
  buildImport,
  type ImportRow,
  type ImportSource,
} from '../../shared/inbox/contactImport/buildImport.ts'
import { detectSource } from '../../shared/inbox/contactImport/columnMapping.ts'
import { findFileProblem } from '../../shared/inbox/contactImport/findFileProblem.ts'
import { decodeText, type ParsedCsv, parseCsv } from '../../shared/inbox/contactImport/parseCsv.ts'

/** This process reads only one file, and keeps its rows between calls. */
let parsed: Pick<ParsedCsv, 'headers' | 'rows'> = { headers: [], rows: [] }
let previewedRows: ImportRow[] = []

const CALLS = {
  read(bytes: Uint8Array) {
    const file = parseCsv(decodeText(bytes))
    const { headers, rows, total } = file
    parsed = { headers, rows }
    const sha256 = createHash('sha256').update(bytes).digest('hex')
    return {
      headers,
      total,
      platform: detectSource(headers),
      problem: findFileProblem(bytes, file),
      sha256,
    }
  },

  // `parsed` is spread last, so the options can't replace the file's own headers and rows.
  preview(options: Omit<ImportSource, 'rows' | 'headers'>) {
    previewedRows = buildImport({ ...options, ...parsed }).rows
  },

  // `to` is exclusive, and a range beyond the end gives fewer rows or none.
  rows: ({ from, to }: { from: number; to: number }) => previewedRows.slice(from, to),
}

export type RowCalls = typeof CALLS

export function contactRows({ call, argument }: { call: keyof RowCalls; argument: unknown }): unknown {
  return (CALLS[call] as (argument: unknown) => unknown)(argument)
}
