/*
 * Takes a contact file apart, judges its rows and hands out the judged rows in slices. The calls
 * build on each other: `read` fills `parsed`, `judge` turns that into `built`, and `rows` cuts
 * pieces from `built`. Both variables belong to the module, so a caller can judge again with other
 * answers without sending the file again.
 */
import { createHash } from 'node:crypto'
import { tellingColumns } from '../../shared/inbox/contactImport/askedColumns.ts'
import {
  buildImport,
  type ImportRow,
  type ImportSource,
} from '../../shared/inbox/contactImport/buildImport.ts'
import { detectSource } from '../../shared/inbox/contactImport/columnMapping.ts'
import { fileProblemOf } from '../../shared/inbox/contactImport/fileProblem.ts'
import { decodeText, type ParsedCsv, parseCsv } from '../../shared/inbox/contactImport/parseCsv.ts'
import { onePerMailbox } from '../backend/inbox/contactImport/onePerMailbox.ts'

/** The rows of one import. The process serves only this import, and keeps the rows between calls. */
let parsed: Pick<ParsedCsv, 'headers' | 'rows'> & { telling: number[] } = {
  headers: [],
  rows: [],
  telling: [],
}
let built: ImportRow[] = []

const CALLS = {
  read(bytes: Uint8Array) {
    const file = parseCsv(decodeText(bytes))
    const { headers, total } = file
    const telling = tellingColumns(file)
    parsed = { ...file, telling }
    const sha256 = createHash('sha256').update(bytes).digest('hex')
    return {
      headers,
      total,
      telling,
      platform: detectSource(headers),
      problem: fileProblemOf(bytes, file),
      sha256,
    }
  },

  /** Different spellings of one mailbox become one contact. */
  judge(question: Omit<ImportSource, 'rows' | 'headers'>) {
    // `parsed` is spread last, so the headers and rows kept here win over fields of the same name
    // in `question`.
    built = onePerMailbox(buildImport({ ...question, ...parsed }).rows)
  },

  // `to` itself is left out: 0 to 50 gives the first 50 rows. Past the end there are fewer rows,
  // and before `judge` none.
  rows: ({ from, to }: { from: number; to: number }) => built.slice(from, to),
}

export type RowCalls = typeof CALLS

export function contactRows({ call, argument }: { call: keyof RowCalls; argument: unknown }): unknown {
  // The cast is needed because each call takes another type of argument. Nothing checks the
  // argument at run time.
  return (CALLS[call] as (argument: unknown) => unknown)(argument)
}
