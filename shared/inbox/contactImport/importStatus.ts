/*
 * Translates the words of status and do-not-e-mail columns into a fixed set of statuses, ranks
 * these, and maps each to the consent that it gives. Both word readers normalise a cell through
 * `wordOf` first, so they see the same word. `strongestStatus` then settles conflicts by rank.
 */
import type { EmailConsentStatus } from '../conversation.ts'
import { toText } from '../emailAddress.ts'
import { NO_WORDS, STATUS_WORDS } from './consentWords.ts'
import { headerKey } from './headerKey.ts'

export type ImportedStatus = 'subscribed' | 'unsubscribed' | 'bounced' | 'complained' | 'pending' | 'unknown'

/**
 * The higher rank wins. `unknown` stands above `subscribed`, so a doubtful status beats a yes.
 */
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

/**
 * If two statuses listed the same word, the later one would win.
 */
const STATUS_BY_WORD = new Map(
  Object.entries(STATUS_WORDS).flatMap(([status, words]) =>
    words.split(' ').map((word) => [word, status as ImportedStatus] as const),
  ),
)

/** Cells of a do-not-e-mail column that mean "not blocked". */
const CLEAR_WORDS = new Set(['', 'none', 'null', ...NO_WORDS.split(' ')])

const TICK = /^[✓✔☑✅]\ufe0f?$/u

/**
 * `headerKey` would leave nothing of a tick, and the cell would seem empty.
 */
const wordOf = (cell: unknown): string => (TICK.test(toText(cell).trim()) ? 'x' : headerKey(cell))

/**
 * A cell without letters or digits, such as " - ", is `empty`, while an unlisted word is
 * `unknown`.
 */
export function statusWord(cell: unknown): ImportedStatus | 'empty' {
  const word = wordOf(cell)
  return word ? (STATUS_BY_WORD.get(word) ?? 'unknown') : 'empty'
}

/**
 * Whatever isn't a listed no blocks, so a date does too.
 */
export const blocklistWord = (cell: unknown): 'clear' | 'blocked' =>
  CLEAR_WORDS.has(wordOf(cell)) ? 'clear' : 'blocked'

/**
 * Skips null and undefined, and returns null if nothing else is there.
 */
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
