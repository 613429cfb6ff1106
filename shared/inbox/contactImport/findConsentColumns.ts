import { isDateCell } from './cells.ts'
import { detectSource, isSensitiveHeader } from './columnMapping.ts'
import { hasSingleLetterAnswers } from './consentWords.ts'
import { guessTarget } from './guessTarget.ts'
import { findOptOutInHeader, mayBeAboutEmailConsent } from './hasOptOut.ts'
import { parseConsentAnswer, statusWord } from './importStatus.ts'
import { isOwnColumn } from './ownExport.ts'

/** What a yes in a column means: the person wants e-mails, refuses them, or it is about something else. */
export const COLUMN_MEANINGS = ['wants', 'refuses', 'other'] as const

export type ColumnMeaning = (typeof COLUMN_MEANINGS)[number]

const CONSENT_TARGETS: readonly unknown[] = ['status', 'blocklist', 'optin_at', 'signup_at']

export const SAMPLE_ROWS = 200

interface ContactTable {
  headers: readonly string[]
  rows: readonly (readonly string[])[]
}

/** Finds the columns that may hold opt-outs from e-mails. */
export function findConsentColumns({ headers, rows }: ContactTable): number[] {
  const tool = detectSource(headers)
  const kinds = headers.map((header, column) => {
    if (isSensitiveHeader(header)) return undefined
    // Our own export has no column for e-mail consent. Returning its address column makes the import wizard ask whether
    // everybody in the file wants e-mails.
    if (tool === 'brindlemark' && isOwnColumn(header)) return header === 'email' ? 'mails' : undefined
    return detectKind(header, rows, column)
  })
  const wantedKind = tool || kinds.includes('mails') ? 'mails' : 'answers'
  return kinds.flatMap((kind, column) => (kind === wantedKind ? column : []))
}

/**
 * `mails`: a column about consent to e-mails, such as "Newsletter". `answers`: another column of yes and no, such as
 * "Children". Undefined for all others, and also for a "Newsletter" or "Children" column in which every row says yes:
 * it holds no opt-outs.
 */
function detectKind(
  header: string,
  rows: ContactTable['rows'],
  column: number,
): 'mails' | 'answers' | undefined {
  const cellsOf = (some: ContactTable['rows']) => some.flatMap((row) => row[column]?.trim() || [])
  const sample = cellsOf(rows.slice(0, SAMPLE_ROWS))
  const shareOf = (isOfKind: (cell: string) => boolean) => sample.filter(isOfKind).length / sample.length
  const { target } = guessTarget(header, shareOf, isDateCell) ?? {}
  if (target)
    return target === 'status' || target === 'blocklist' || target === 'optin_at' ? 'mails' : undefined
  const isHeaderAboutEmails =
    findOptOutInHeader(header) ||
    (mayBeAboutEmailConsent(header) && shareOf((cell) => cell.includes('@')) <= 0.5)
  if (!isHeaderAboutEmails && !detectYesNo(sample)) return undefined
  const cells = cellsOf(rows)
  const mayRefuse = cells.length < rows.length || cells.some((cell) => parseConsentAnswer(cell) !== 'yes')
  return cells.length > 0 && mayRefuse ? (isHeaderAboutEmails ? 'mails' : 'answers') : undefined
}

/**
 * `target` is what the column is imported as. `isAnswered`: a member has answered the import's question about the
 * column. Undefined if the meaning is still unknown.
 */
export function meaningOf(target: string | undefined, isAnswered: boolean): ColumnMeaning | undefined {
  if (target === 'blocklist') return 'refuses'
  if (CONSENT_TARGETS.includes(target)) return 'wants'
  if (!isAnswered) return undefined
  // The answers `wants` and `refuses` change the target to one of those above. Only the address column of our own
  // export keeps its target. It counts as answered once a member has said that everybody in the file wants e-mails.
  return target === 'email' ? 'wants' : 'other'
}

export const findUnexplainedColumns = (
  consentColumns: readonly number[],
  mapping: readonly string[],
  answered: readonly number[] = [],
): number[] => consentColumns.filter((column) => !meaningOf(mapping[column], answered.includes(column)))

/** `plain` if every filled cell is a yes or a no, `unclear` if only most are. */
export type YesNoClarity = 'plain' | 'unclear'

export function detectYesNo(column: readonly (string | undefined)[]): YesNoClarity | null {
  const cells = column.flatMap((cell) => cell?.trim() || [])
  if (hasSingleLetterAnswers(cells)) return 'plain'
  if (cells.some((cell) => Number(cell) > 1) || cells.filter(isAnswer).length <= cells.length / 2) return null
  return cells.every(parseConsentAnswer) ? 'plain' : 'unclear'
}

const isAnswer = (cell: string) =>
  ['subscribed', 'unsubscribed', 'bounced', 'complained'].includes(statusWord(cell)) || /^[x✓✔☑]$/i.test(cell)

export function chooseExampleCell(column: readonly (string | undefined)[]): string | undefined {
  const cells = [...new Set(column.flatMap((cell) => cell?.trim() || []))].slice(0, SAMPLE_ROWS)
  return (
    cells.find((cell) => parseConsentAnswer(cell) === 'yes') ??
    cells.find((cell) => !parseConsentAnswer(cell)) ??
    cells[0]
  )
}
