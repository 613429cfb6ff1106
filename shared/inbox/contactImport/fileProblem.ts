import { IMPORT_LIMITS, type ParsedCsv } from './parseCsv.ts'

/** Why a file can't be imported. */
export type ImportFileProblem = 'empty' | 'tooBig' | 'unclosed' | 'tooWide' | 'tooMany'

/** What can be said before the file is read. */
export function sizeProblemOf(bytes: number): ImportFileProblem | undefined {
  if (bytes === 0) return 'empty'
  return bytes > IMPORT_LIMITS.maxBytes ? 'tooBig' : undefined
}

export function fileProblemOf(parsed: ParsedCsv): ImportFileProblem | undefined {
  if (!isText(parsed)) return 'empty'
  if (parsed.unclosed) return 'unclosed'
  if (parsed.tooWide) return 'tooWide'
  if (parsed.total === 0 || parsed.headers.length === 0) return 'empty'
  return parsed.total > IMPORT_LIMITS.maxRows ? 'tooMany' : undefined
}

/** Pictures, and spreadsheets that were not saved as CSV, hold a character early on that no text has. */
const isText = ({ headers, rows }: ParsedCsv) =>
  ![headers, ...rows.slice(0, 50)].some((cells) => cells.some((cell) => cell.includes('\0')))
