import { parseImportDate } from './cells.ts'
import { answerIn, columnAnswers } from './columnAnswers.ts'
import { detectSource, isSensitiveHeader } from './columnMapping.ts'
import { headerKey } from './headerKey.ts'
import { candidateOf } from './headerMeaning.ts'
import { isOwnColumn } from './ownExport.ts'
import { isAboutMailings, noInHeader } from './saysNo.ts'

/** What a yes in a column says of its person, as somebody has answered. */
export const COLUMN_MEANINGS = ['wants', 'refuses', 'other'] as const

export type ColumnMeaning = (typeof COLUMN_MEANINGS)[number]

/** The targets that heed a no. */
const CONSENT_TARGETS: readonly unknown[] = ['status', 'blocklist', 'optin_at', 'signup_at']

/** So many show how a column answers. */
const SAMPLE_CELLS = 200

interface File {
  headers: readonly string[]
  rows: readonly (readonly string[])[]
}

/** The columns in which somebody may have said no to e-mails. */
export function tellingColumns({ headers, rows }: File): number[] {
  const tool = detectSource(headers)
  return headers.flatMap((header, column) => {
    if (isSensitiveHeader(header) || (tool === 'brindlemark' && isOwnColumn(header))) return []
    const cells = rows.flatMap((row) => row[column]?.trim() || [])
    return cells.length > 0 && mayHoldNo(header, cells, tool !== null) ? column : []
  })
}

function mayHoldNo(header: string, cells: readonly string[], isFromTool: boolean): boolean {
  const isDate = (cell: string) => parseImportDate(cell, Number.POSITIVE_INFINITY) !== null
  const { target } =
    candidateOf(header, (isOfKind) => cells.filter(isOfKind).length / cells.length, isDate) ?? {}
  if (target === 'status' || target === 'blocklist') return true
  // What a known tool exports beside its people says nothing about them, but they may have fields of their own there.
  if (isFromTool) return isAboutMailings(header) && cells.some((cell) => answerIn(cell))
  if (cells.every((cell) => !Number.isNaN(Number(cell))) && cells.some((cell) => Number(cell) > 1))
    return false
  const isWord = (cell: string) => !isDate(cell) && Number.isNaN(Number(cell))
  if (noInHeader(header) || (isAboutMailings(header) && cells.some(isWord))) return true
  // "NO" is Norway there.
  if (/(?:country|land|pays|pais)(?:code|kod)?$/.test(headerKey(header))) return false
  return columnAnswers(cells.slice(0, SAMPLE_CELLS)) !== null
}

/** What a column that may hold a no is taken for. Missing until somebody has said it. */
export function meaningOf(target: string | undefined, isAnswered: boolean): ColumnMeaning | undefined {
  if (target === 'blocklist') return 'refuses'
  if (CONSENT_TARGETS.includes(target)) return 'wants'
  return isAnswered ? 'other' : undefined
}

/** The columns that somebody still has to be asked about. */
export const openColumns = (
  telling: readonly number[],
  mapping: readonly string[],
  answered: readonly number[] = [],
): number[] => telling.filter((column) => !meaningOf(mapping[column], answered.includes(column)))
