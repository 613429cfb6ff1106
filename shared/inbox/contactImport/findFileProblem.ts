import { IMPORT_LIMITS, type ParsedCsv } from './parseCsv.ts'

/** `unclosed`: a quotation mark is never closed. `tooWide`: too many columns. `tooMany`: too many rows. */
export type ImportFileProblem = 'empty' | 'tooBig' | 'notCsv' | 'unclosed' | 'tooWide' | 'tooMany'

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
  return parsed.total > IMPORT_LIMITS.maxRows ? 'tooMany' : undefined
}

/** The first bytes of XLSX, XLS, PDF, PNG and JPEG files. */
const OTHER_FILE_SIGNATURES = ['PK\x03\x04', '\xd0\xcf\x11\xe0', '%PDF', '\x89PNG', '\xff\xd8\xff']
