import { isColumnName } from './guessTarget.ts'
import { findOptOutInHeader } from './hasOptOut.ts'
import { IMPORT_LIMITS, type ParsedCsv } from './parseCsv.ts'

/**
 * `unclosed`: a quotation mark is never closed. `tooWide`: too many columns. `tooMany`: too many rows. `twoLists`: a
 * second list, of people who want no e-mails, follows the first.
 */
export type ImportFileProblem =
  'empty' | 'tooBig' | 'notCsv' | 'unclosed' | 'tooWide' | 'tooMany' | 'twoLists'

export function findSizeProblem(bytes: number): ImportFileProblem | undefined {
  if (bytes === 0) return 'empty'
  return bytes > IMPORT_LIMITS.maxBytes ? 'tooBig' : undefined
}

export function findFileProblem(bytes: Uint8Array, parsed: ParsedCsv): ImportFileProblem | undefined {
  const beginning = String.fromCharCode(...bytes.subarray(0, 4))
  if (OTHER_FILE_SIGNATURES.some((known) => beginning.startsWith(known))) return 'notCsv'
  if (parsed.unclosed) return 'unclosed'
  if (parsed.tooWide) return 'tooWide'
  if (parsed.total === 0 || parsed.headers.length === 0) return 'empty'
  if (parsed.total > IMPORT_LIMITS.maxRows) return 'tooMany'
  return parsed.rows.some((row) => beginsOtherList(row, parsed.headers)) ? 'twoLists' : undefined
}

/**
 * Whether a row is the header of a second list, of people who want no e-mails: "Name, Email, No" below a list that
 * began with "Name, Email, Yes".
 */
function beginsOtherList(row: readonly string[], headers: readonly string[]): boolean {
  const isRepeated = (cell: string, column: number) => cell.trim() === (headers[column] ?? '')
  const saysNo = (cell: string, column: number) => !isRepeated(cell, column) && findOptOutInHeader(cell)
  return row.some((cell, column) => isRepeated(cell, column) && isColumnName(cell)) && row.some(saysNo)
}

/** The first bytes of XLSX, XLS, PDF, PNG and JPEG files. */
const OTHER_FILE_SIGNATURES = ['PK\x03\x04', '\xd0\xcf\x11\xe0', '%PDF', '\x89PNG', '\xff\xd8\xff']
