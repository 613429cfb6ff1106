import type { EmailConsentStatus } from '../conversation.ts'
import { parseAnswer } from '../typedAnswers.ts'
import { isDateCell } from './cells.ts'
import { NO_MARKS, NO_WORDS, STATUS_WORDS, YES_MARKS } from './consentWords.ts'
import { hasOptOut } from './hasOptOut.ts'
import { headerKey, toPlainLowerCase } from './headerKey.ts'

export type ImportedStatus = 'subscribed' | 'unsubscribed' | 'bounced' | 'complained' | 'pending' | 'unknown'

const STATUS_RANK: Record<ImportedStatus, number> = {
  unsubscribed: 6,
  complained: 5,
  bounced: 4,
  pending: 3,
  unknown: 2,
  subscribed: 1,
}

export type ImportedConsent = Extract<EmailConsentStatus, 'confirmed' | 'unsubscribed'> | 'blocked' | 'none'

export const CONSENT_BY_STATUS: Record<ImportedStatus, ImportedConsent> = {
  subscribed: 'confirmed',
  unsubscribed: 'unsubscribed',
  complained: 'unsubscribed',
  bounced: 'blocked',
  pending: 'none',
  unknown: 'none',
}

/**
 * With `columns`, each person's status comes from the file's columns. The other values apply to everybody in the file,
 * except people whose own status is stricter.
 */
export const WHOLE_FILE_STATUSES = ['columns', 'unsubscribed', 'bounced', 'pending'] as const

export type WholeFileStatus = (typeof WHOLE_FILE_STATUSES)[number]

const STATUS_BY_WORD = new Map(
  Object.entries(STATUS_WORDS).flatMap(([status, words]) =>
    words.split(' ').map((word) => [word, status as ImportedStatus] as const),
  ),
)

/** Cells of a do-not-e-mail column that mean "not blocked". */
const CLEAR_WORDS = new Set(['', 'none', 'null', ...NO_WORDS.split(' ')])

export function statusWord(cell: unknown): ImportedStatus | 'empty' {
  const word = headerKey(cell)
  return word ? (STATUS_BY_WORD.get(word) ?? 'unknown') : 'empty'
}

/** Ticks, dates and "subscribed" also count as yes, and "bounced" as no. Undefined if the cell says neither. */
export function parseConsentAnswer(cell: string): 'yes' | 'no' | undefined {
  const word = statusWord(cell)
  if (word === 'subscribed') return 'yes'
  if (word !== 'empty' && CONSENT_BY_STATUS[word] !== 'none') return 'no'
  const mark = toPlainLowerCase(cell).replace(/\ufe0f|!+$/g, '')
  if (NO_MARKS.has(mark) || hasOptOut(cell)) return 'no'
  if (YES_MARKS.has(mark) || isDateCell(cell)) return 'yes'
  const answer = parseAnswer('yesno', cell)
  return answer === null ? undefined : answer ? 'yes' : 'no'
}

export function blocklistWord(cell: unknown): 'clear' | 'blocked' {
  const word = headerKey(cell)
  // Some databases export an empty date as "0000-00-00".
  return CLEAR_WORDS.has(word) || /^0+$/.test(word) ? 'clear' : 'blocked'
}

export function strongestStatus(
  statuses: readonly (ImportedStatus | null | undefined)[] = [],
): ImportedStatus | null {
  let strongest: ImportedStatus | null = null
  for (const status of statuses) {
    if (status && (!strongest || rankOf(status) > rankOf(strongest))) strongest = status
  }
  return strongest
}

const rankOf = (status: ImportedStatus) => STATUS_RANK[status] ?? 0
