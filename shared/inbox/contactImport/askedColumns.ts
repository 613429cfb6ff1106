import { startOf } from '../../cutText.ts'
import { parseAnswer } from '../typedAnswers.ts'
import { isDay } from './cells.ts'
import { detectSource, isSensitiveHeader } from './columnMapping.ts'
import { headerKey, plainLetters } from './headerKey.ts'
import { candidateOf } from './headerMeaning.ts'
import { answerOf, markOf, statusWord } from './importStatus.ts'
import { answersByLetter, EMAIL_WORDS } from './listWords.ts'
import { isOwnColumn } from './ownExport.ts'
import { isAboutMailings, isOrigin, namesMailings, noInHeader, refuses, wishIn } from './saysNo.ts'

/** Which columns of a list may hold somebody's no to e-mails, and what they are taken for. */

/** What a yes in a column says of its person, as somebody has answered. */
export const COLUMN_MEANINGS = ['wants', 'refuses', 'other'] as const

export type ColumnMeaning = (typeof COLUMN_MEANINGS)[number]

/** The targets that heed a no. */
const CONSENT_TARGETS: readonly unknown[] = ['status', 'blocklist', 'optin_at', 'signup_at']

/** So many show how a column answers. */
const SAMPLE_CELLS = 200

const MOST_KINDS = 10

interface File {
  headers: readonly string[]
  rows: readonly (readonly string[])[]
}

/** The columns in which somebody may have said no to e-mails. */
export function tellingColumns({ headers, rows }: File): number[] {
  const tool = detectSource(headers)
  return headers.flatMap((header, column) => {
    if (isSensitiveHeader(header)) return []
    // It does not tell who has unsubscribed, so that is asked about everybody in it, by their addresses.
    if (tool === 'brindlemark' && isOwnColumn(header)) return header === 'email' ? column : []
    const cells = rows.flatMap((row) => row[column]?.trim() || [])
    return cells.length > 0 && mayHoldNo(header, cells, rows.length, tool !== null) ? column : []
  })
}

function mayHoldNo(header: string, cells: readonly string[], people: number, isFromTool: boolean): boolean {
  const shareOf = (isOfKind: (cell: string) => boolean) => cells.filter(isOfKind).length / cells.length
  const { target } = candidateOf(header, shareOf, isDay) ?? {}
  if (target === 'status' || target === 'blocklist') return true
  if (target === 'name') return false
  const no = noInHeader(header)
  const holdsAddresses = shareOf((cell) => cell.includes('@')) > 0.5
  const isAbout = isAboutMailings(header) && (!holdsAddresses || namesMailings(header))
  // What a known tool exports beside its people says nothing about them, but they may have fields of their own there.
  if (isFromTool) return (isAbout || refuses(header)) && cells.some(answerOf)
  const kinds = kindsIn(cells)
  const hasGaps = cells.length < people
  if (isCount(cells)) return isAbout && kinds.length > 0
  if (no || (isAbout && (hasGaps || !cells.every(isDay)))) return true
  if (hasGaps && refuses(header) && cells.every(isDay)) return true
  // "NO" is Norway there.
  if (/(?:country|land|pays|pais)(?:code|kod)?$/.test(headerKey(header))) return false
  if (!isOrigin(header) && sortsPeople(kinds)) return true
  // What reads as a note is heeded without a question.
  return columnAnswers(cells.slice(0, SAMPLE_CELLS).filter((cell) => !wishIn(cell))) !== null
}

const isCount = (cells: readonly string[]) =>
  cells.every((cell) => !Number.isNaN(Number(cell))) && cells.some((cell) => Number(cell) > 1 && !isDay(cell))

/** What stands in a column that sorts people into a few kinds; nothing of any other. */
function kindsIn(cells: readonly string[]): string[] {
  const kinds = new Set<string>()
  for (const cell of cells) {
    kinds.add(cell)
    if (kinds.size > MOST_KINDS) return []
  }
  return [...kinds]
}

/** Red and green, a few ways to be reached of which e-mail is one, or how often, down to never. */
function sortsPeople(kinds: readonly string[]): boolean {
  if (kinds.length < 2 || kinds.some((kind) => isDay(kind) || kind.includes('@'))) return false
  const marks = new Set(kinds.map(markOf))
  const isWay = (kind: string) => EMAIL_WORDS.includes(plainLetters(kind))
  return (
    (marks.has('yes') && marks.has('no')) ||
    kinds.some((kind) => isWay(kind) || /^(?:never|aldrig|nie|jamais|nunca)$/i.test(kind))
  )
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
  const cells = column.flatMap((cell) => startOf(cell?.trim() ?? '', CELL_LENGTH) || [])
  if (answersByLetter(cells)) return 'plain'
  if (cells.some((cell) => Number(cell) > 1) || cells.filter(isAnswer).length <= cells.length / 2) return null
  return cells.every(answerOf) ? 'plain' : 'unclear'
}

const CELL_LENGTH = 60

/** A note may hold a no as well, but does not begin with it. */
const isAnswer = (cell: string) =>
  STATUSES.includes(statusWord(cell)) || /^[x✓✔☑]$/i.test(cell) || parseAnswer('yesno', cell) !== null

const STATUSES = ['subscribed', 'unsubscribed', 'bounced', 'complained']

/** The cell by which a column is asked about: a yes if there is one, and a no only if there is nothing else. */
export function askedCell(column: readonly (string | undefined)[]): string | undefined {
  const cells = [...new Set(column.flatMap((cell) => cell?.trim() || []))].slice(0, SAMPLE_CELLS)
  return cells.find((cell) => answerOf(cell) === 'yes') ?? cells.find((cell) => !answerOf(cell)) ?? cells[0]
}
