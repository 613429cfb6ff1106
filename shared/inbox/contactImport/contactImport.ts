import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseBoolean,
  parseDate,
  parseList,
  parseNumber,
  parseOption,
  parseText,
  toRecord,
} from '../../stored.ts'

export const API_SOURCES = ['brevo', 'klaviyo'] as const

export type ApiSource = (typeof API_SOURCES)[number]

export const IMPORT_SOURCES = ['csv', ...API_SOURCES] as const

export type ImportSourceName = (typeof IMPORT_SOURCES)[number]

export const API_SOURCE_NAMES = { brevo: 'Brevo', klaviyo: 'Klaviyo' } as const satisfies Record<
  ApiSource,
  string
>

/** Used instead of a list's id to fetch all contacts from a tool such as Brevo. */
export const EVERYONE = 'all'

/** The last five are final. */
const IMPORT_STATUSES = [
  'fetching',
  'upload',
  'draft',
  'queued',
  'writing',
  'done',
  'partial',
  'failed',
  'cancelled',
  'expired',
] as const

export type ImportStatus = (typeof IMPORT_STATUSES)[number]

const IMPORT_FAILURES = [
  'suspended',
  'brindlemail_off',
  'file_missing',
  'file_changed',
  'stuck',
  'fields_changed',
  'key_gone',
  'too_many',
  'empty',
  'too_big',
  'key_refused',
  'key_scope',
  'ip_blocked',
  'list_gone',
  'api_error',
] as const

export type ImportFailure = (typeof IMPORT_FAILURES)[number]

/** An operator decides whether the consents from an import count. */
const REVIEW_DECISIONS = ['waiting', 'approved', 'rejected'] as const

export type ReviewDecision = (typeof REVIEW_DECISIONS)[number]

/**
 * Why a row was skipped, or imported without consent to e-mails. `…_in_file` refers to the imported file, and `…_here`
 * to what the workspace knew before the import.
 */
export const SKIPPED_REASONS = [
  'no_email',
  'invalid',
  'duplicate',
  'unsubscribed_in_file',
  'complained_in_file',
  'bounced_in_file',
  'pending_in_file',
  'unknown_status',
  'no_signup_date',
  'too_old',
  'unsubscribed_here',
  'not_accepted',
  // The person typed the address in a chat.
  'dm_collected',
  'pending_here',
  'bounced_here',
  'failed',
] as const

export type SkippedReason = (typeof SKIPPED_REASONS)[number]

const COUNT_NAMES = [
  'valid',
  'subscribed',
  // Subscribed, but without a sign-up date.
  'noTime',
  'existing',
  'unsubscribed',
  // Unsubscribed from this workspace before the import.
  'keptUnsubscribed',
  // Subscribed in one row, but unsubscribed in another with the same mailbox, such as `anna+news@…` and `anna@…`.
  'unsubscribedInFile',
  // The address bounces or is blocked.
  'cleaned',
  // Role addresses such as `no-reply@…`.
  'notAccepted',
  'pending',
  'invalid',
  'duplicate',
  // Signed up more than two years ago.
  'old',
] as const

export type ImportPreviewCounts = Record<(typeof COUNT_NAMES)[number], number>

const RESULT_NAMES = [
  'created',
  'merged',
  'consents',
  'brought',
  'unsubscribed',
  'blocked',
  'left',
  'dropped',
  'failed',
] as const

/**
 * `merged`: updated contacts. `dropped`: duplicates and rows without a valid address. `consents`: people with consent
 * to e-mails. `brought`: those who have it because of this import. `left`: people without consent who are neither
 * `unsubscribed` nor `blocked`.
 */
export type ImportResult = Record<(typeof RESULT_NAMES)[number], number>

/**
 * A person without a sign-up date. The owner is asked how this person signed up. `row` is the index of the data row.
 */
export interface SpotRow {
  row: number
  email: string
}

export interface ContactImport {
  id: string
  /** Undefined for imports from the connected Mailchimp account. */
  source?: ImportSourceName
  status?: ImportStatus
  fileName?: string
  listName?: string
  /** The list that was fetched from another tool; `all` means everyone. */
  list: { id?: string; all?: boolean }
  rows?: number
  startedAt?: Date
  /** When the file was last modified. */
  savedAt?: Date
  checkedAt?: Date
  /** How many contacts have been fetched from the other tool, and when the next ones will be. */
  fetch: { rows?: number; goesOnAt?: Date }
  counts?: ImportPreviewCounts
  spotCheck: { rows: SpotRow[] }
  /** The number of rows that are already processed. */
  cursor?: number
  result: ImportResult
  review: { decision: ReviewDecision }
  error?: ImportFailure
  cancelledBy?: string
  sha256?: string
}

const parseCount = (value: unknown) => Math.max(0, Math.trunc(parseNumber(value) ?? 0))

const createCountsParser =
  <Name extends string>(names: readonly Name[]) =>
  (value: unknown) => {
    const stored = toRecord(value)
    return Object.fromEntries(names.map((name) => [name, parseCount(stored[name])])) as Record<Name, number>
  }

export const parseImportCounts = createCountsParser(COUNT_NAMES)

const parseImportResult = createCountsParser(RESULT_NAMES)

const parseSpotRows = (value: unknown): SpotRow[] =>
  parseList(value, (entry) => {
    const stored = toRecord(entry)
    const row = parseNumber(stored.row)
    const email = parseText(stored.email)
    return row === undefined || email === undefined ? undefined : { row, email }
  })

export const normalizeImport = createDocumentNormalizer<ContactImport>({
  source: (value) => parseOption(value, IMPORT_SOURCES),
  status: (value) => parseOption(value, IMPORT_STATUSES),
  fileName: parseText,
  listName: parseText,
  list: createNormalizer({ id: parseText, all: parseBoolean }),
  rows: parseNumber,
  startedAt: parseDate,
  savedAt: parseDate,
  checkedAt: parseDate,
  fetch: createNormalizer({ rows: parseNumber, goesOnAt: parseDate }),
  counts: (value) => (isRecord(value) ? parseImportCounts(value) : undefined),
  spotCheck: createNormalizer({ rows: parseSpotRows }),
  cursor: parseNumber,
  result: (value) => {
    const result = parseImportResult(value)
    // Older records lack `brought`.
    return { ...result, brought: parseNumber(toRecord(value).brought) ?? result.consents }
  },
  review: createNormalizer({ decision: (value) => parseOption(value, REVIEW_DECISIONS) ?? 'waiting' }),
  error: (value) => parseOption(value, IMPORT_FAILURES),
  cancelledBy: parseText,
  sha256: parseText,
})
