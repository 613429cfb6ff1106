import { isEmailHeader } from './headerMeaning.ts'
import { statusWord } from './importStatus.ts'
import { IMPORT_LIMITS, type ParsedCsv } from './parseCsv.ts'
import { saysNo } from './saysNo.ts'

/** Why a file can't be imported. */
export type ImportFileProblem =
  'empty' | 'tooBig' | 'notCsv' | 'unclosed' | 'tooWide' | 'tooMany' | 'twoLists'

/** What can be said before the file is read. */
export function sizeProblemOf(bytes: number): ImportFileProblem | undefined {
  if (bytes === 0) return 'empty'
  return bytes > IMPORT_LIMITS.maxBytes ? 'tooBig' : undefined
}

export function fileProblemOf(bytes: Uint8Array, parsed: ParsedCsv): ImportFileProblem | undefined {
  const beginning = String.fromCharCode(...bytes.subarray(0, 4))
  if (OTHER_FILES.some((known) => beginning.startsWith(known))) return 'notCsv'
  if (parsed.unclosed) return 'unclosed'
  if (parsed.tooWide) return 'tooWide'
  if (parsed.total === 0 || parsed.headers.length === 0) return 'empty'
  if (parsed.total > IMPORT_LIMITS.maxRows) return 'tooMany'
  // Whoever stands last has nobody below, and above the first person are titles and the names of the columns.
  const first = parsed.rows.findIndex(holdsAddress)
  const below = parsed.rows.slice(0, -1)
  return below.some((row, i) => beginsList(row, i > first, parsed.headers)) ? 'twoLists' : undefined
}

const holdsAddress = (row: readonly string[]) => row.some((cell) => cell.includes('@'))

/** Whether a row says something of everybody below it: "VILL INTE HA MEJL", or other names for the columns. */
function beginsList(row: readonly string[], isBelow: boolean, headers: readonly string[]): boolean {
  if (holdsAddress(row)) return false
  const cells = row.map((cell) => cell.trim())
  const [first = '', ...others] = cells.filter(Boolean)
  if (others.length === 0) return saysNo(first) || (first.length > 1 && statusWord(first) === 'unsubscribed')
  // Exports that were joined repeat the names of their columns.
  return (
    isBelow && cells.some(isEmailHeader) && cells.some((cell, column) => cell !== (headers[column] ?? ''))
  )
}

/** How spreadsheets of today, older ones, PDFs and pictures begin. */
const OTHER_FILES = ['PK\x03\x04', '\xd0\xcf\x11\xe0', '%PDF', '\x89PNG', '\xff\xd8\xff']
