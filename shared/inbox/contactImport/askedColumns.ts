import { isDay } from './cells.ts'
import { detectSource, isSensitiveHeader } from './columnMapping.ts'
import { candidateOf } from './headerMeaning.ts'
import { answerOf, statusWord } from './importStatus.ts'
import { answersByLetter } from './listWords.ts'
import { isOwnColumn } from './ownExport.ts'
import { isAboutMails, noInHeader } from './saysNo.ts'

/** Which columns of a list may hold somebody's no to e-mails, and what they are taken for. */

/** What a yes in a column says of its person, as somebody has answered. */
export const COLUMN_MEANINGS = ['wants', 'refuses', 'other'] as const

export type ColumnMeaning = (typeof COLUMN_MEANINGS)[number]

/** The targets that heed a no. */
const CONSENT_TARGETS: readonly unknown[] = ['status', 'blocklist', 'optin_at', 'signup_at']

/** So many show how a column answers. */
export const SAMPLE_ROWS = 200

interface File {
  headers: readonly string[]
  rows: readonly (readonly string[])[]
}

/**
 * The columns in which somebody may have said no to e-mails. Where one speaks of e-mails, or a known tool has made the
 * list, a yes or no in any other is about something else.
 */
export function tellingColumns({ headers, rows }: File): number[] {
  const tool = detectSource(headers)
  const kinds = headers.map((header, column) => {
    if (isSensitiveHeader(header)) return undefined
    // It does not tell who has unsubscribed, so that is asked about everybody in it, by their addresses.
    if (tool === 'brindlemark' && isOwnColumn(header)) return header === 'email' ? 'mails' : undefined
    return kindOf(header, rows, column)
  })
  const wanted = tool || kinds.includes('mails') ? 'mails' : 'answers'
  return kinds.flatMap((kind, column) => (kind === wanted ? column : []))
}

/** Whether a column speaks of e-mails, or just says yes and no. Where all say yes, there is no no. */
function kindOf(header: string, rows: File['rows'], column: number): 'mails' | 'answers' | undefined {
  const cellsOf = (some: File['rows']) => some.flatMap((row) => row[column]?.trim() || [])
  const sample = cellsOf(rows.slice(0, SAMPLE_ROWS))
  const shareOf = (isOfKind: (cell: string) => boolean) => sample.filter(isOfKind).length / sample.length
  const { target } = candidateOf(header, shareOf, isDay) ?? {}
  if (target)
    return target === 'status' || target === 'blocklist' || target === 'optin_at' ? 'mails' : undefined
  const speaks = noInHeader(header) || (isAboutMails(header) && shareOf((cell) => cell.includes('@')) <= 0.5)
  if (!speaks && !columnAnswers(sample)) return undefined
  const cells = cellsOf(rows)
  const mayRefuse = cells.length < rows.length || cells.some((cell) => answerOf(cell) !== 'yes')
  return cells.length > 0 && mayRefuse ? (speaks ? 'mails' : 'answers') : undefined
}

/** What a column that may hold a no is taken for. Missing until somebody has said it. */
export function meaningOf(target: string | undefined, isAnswered: boolean): ColumnMeaning | undefined {
  if (target === 'blocklist') return 'refuses'
  if (CONSENT_TARGETS.includes(target)) return 'wants'
  if (!isAnswered) return undefined
  return target === 'email' ? 'wants' : 'other'
}

/** The columns that somebody still has to be asked about. */
export const openColumns = (
  telling: readonly number[],
  mapping: readonly string[],
  answered: readonly number[] = [],
): number[] => telling.filter((column) => !meaningOf(mapping[column], answered.includes(column)))

/** Whether an import can read all that a column answers, or only most of it. */
export type ColumnAnswers = 'plain' | 'unclear'

/** How a column says yes and no, when most of its cells that hold anything do. */
export function columnAnswers(column: readonly (string | undefined)[]): ColumnAnswers | null {
  const cells = column.flatMap((cell) => cell?.trim() || [])
  if (answersByLetter(cells)) return 'plain'
  if (cells.some((cell) => Number(cell) > 1) || cells.filter(isAnswer).length <= cells.length / 2) return null
  return cells.every(answerOf) ? 'plain' : 'unclear'
}

const isAnswer = (cell: string) =>
  ['subscribed', 'unsubscribed', 'bounced', 'complained'].includes(statusWord(cell)) || /^[x✓✔☑]$/i.test(cell)

/** The cell by which a column is asked about: a yes if there is one, and a no only if there is nothing else. */
export function askedCell(column: readonly (string | undefined)[]): string | undefined {
  const cells = [...new Set(column.flatMap((cell) => cell?.trim() || []))].slice(0, SAMPLE_ROWS)
  return cells.find((cell) => answerOf(cell) === 'yes') ?? cells.find((cell) => !answerOf(cell)) ?? cells[0]
}
