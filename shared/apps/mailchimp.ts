import {
  createDocumentNormalizer,
  createNormalizer,
  parseBoolean,
  parseDate,
  parseList,
  parseNonEmptyText,
  parseNumber,
  parseOption,
  parseText,
  parseTextOrEmpty,
  type Stored,
  toRecord,
} from '../stored.ts'

/** The status of new list members. `pending` asks them to confirm by e-mail first, `subscribed` adds them directly. */
export const MAILCHIMP_STATUSES = ['pending', 'subscribed'] as const

export type MailchimpStatus = (typeof MAILCHIMP_STATUSES)[number]

/** Only the backend writes this record. The API key is stored elsewhere. */
export interface MailchimpIntegration {
  connected: boolean
  accountName?: string
  /** The Mailchimp list to which contacts are copied. Undefined if none are copied. */
  audienceId?: string
  /** Limits the copied contacts to those in this Brindlemark segment. */
  segmentId?: string
  status: MailchimpStatus
  syncTags: boolean
  /** The time and result of the last sync of all contacts. */
  lastSyncAt?: Date
  lastSync: { synced: number }
  lastError?: string
}

export const normalizeMailchimp = createNormalizer<MailchimpIntegration>({
  connected: (value) => parseBoolean(value) ?? false,
  accountName: parseNonEmptyText,
  audienceId: parseNonEmptyText,
  segmentId: parseNonEmptyText,
  status: (value) => parseOption(value, MAILCHIMP_STATUSES) ?? 'pending',
  syncTags: (value) => value !== false,
  lastSyncAt: parseDate,
  lastSync: createNormalizer({ synced: (value) => parseNumber(value) ?? 0 }),
  lastError: parseNonEmptyText,
})

/** Mailchimp calls a list of contacts an audience. */
export interface MailchimpAudience {
  id: string
  name: string
  members?: number
}

/**
 * Counts of the people in a Mailchimp list, for the preview of its import. `contacts` is the sum of the counts from
 * `subscribed` to `keptUnsubscribed`. `cleaned`: e-mails to the address bounce. `keptUnsubscribed`: the person has
 * unsubscribed in Brindlemark. `ipInPhone`: the phone field contains an IP address.
 */
export const MAILCHIMP_COUNTS = [
  'contacts',
  'subscribed',
  'unsubscribed',
  'cleaned',
  'pending',
  'other',
  'keptUnsubscribed',
  'addedByHand',
  'ipInPhone',
  'invalid',
  'duplicate',
] as const

export type MailchimpCounts = Record<(typeof MAILCHIMP_COUNTS)[number], number>

export interface MailchimpImportPreview {
  counts: MailchimpCounts
  fields: { key: string; label: string }[]
  tags: { name: string; n: number }[]
}

const parseCount = (value: unknown) => Math.max(0, parseNumber(value) ?? 0)

const parseCounts = (value: unknown) => {
  const counts = toRecord(value)
  return Object.fromEntries(
    MAILCHIMP_COUNTS.map((name) => [name, parseCount(counts[name])]),
  ) as MailchimpCounts
}

export const normalizeMailchimpPreview = createNormalizer<MailchimpImportPreview>({
  counts: parseCounts,
  fields: (value) => parseList(value, createNormalizer({ key: parseTextOrEmpty, label: parseTextOrEmpty })),
  tags: (value) => parseList(value, createNormalizer({ name: parseTextOrEmpty, n: parseCount })),
})

export interface MailchimpImportResult {
  created: number
  /** Contacts that already existed. */
  merged: number
  /** Imported contacts who may get e-mails. */
  consents: number
  failed: number
}

export const normalizeMailchimpResult = createNormalizer<MailchimpImportResult>({
  created: parseCount,
  merged: parseCount,
  consents: parseCount,
  failed: parseCount,
})

export interface MailchimpImport {
  id: string
  /** "mailchimp", or undefined in imports by earlier versions. */
  from?: string
  status?: string
  /** Incomplete while the import runs. */
  result?: MailchimpImportResult
  startedAt?: Date
  finishedAt?: Date
}

export const normalizeMailchimpImport = createDocumentNormalizer<MailchimpImport>({
  from: parseText,
  status: parseText,
  result: (value) => (value ? normalizeMailchimpResult(value) : undefined),
  startedAt: parseDate,
  finishedAt: parseDate,
})

/** Other imports in the same collection have a `source` or another `from`. */
export const isMailchimpImport = (stored: unknown): boolean => {
  const { from, source }: Stored = toRecord(stored)
  return !source && (!from || from === 'mailchimp')
}
