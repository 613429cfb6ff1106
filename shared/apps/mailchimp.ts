import {
  documentNormalizer,
  filledTextOf,
  flagOf,
  itemsOf,
  normalizer,
  numberOf,
  oneOf,
  plainTextOf,
  recordOf,
  type Stored,
  textOf,
  timeOf,
} from '../stored.ts'

/** How new people enter a list: they confirm by e-mail first, or count at once. */
export const MAILCHIMP_STATUSES = ['pending', 'subscribed'] as const

export type MailchimpStatus = (typeof MAILCHIMP_STATUSES)[number]

/** A workspace's Mailchimp account. The backend writes it, and keeps the key elsewhere. */
export interface MailchimpIntegration {
  connected: boolean
  accountName?: string
  /** The list that new and changed contacts are sent to. Missing: none are. */
  audienceId?: string
  /** The group of contacts that are sent. Missing: everyone with an address. */
  segmentId?: string
  status: MailchimpStatus
  syncTags: boolean
  lastSyncAt?: Date
  lastSync: { synced: number }
  lastError?: string
}

export const normalizeMailchimp = normalizer<MailchimpIntegration>({
  connected: (value) => flagOf(value) ?? false,
  accountName: filledTextOf,
  audienceId: filledTextOf,
  segmentId: filledTextOf,
  status: (value) => oneOf(value, MAILCHIMP_STATUSES) ?? 'pending',
  syncTags: (value) => value !== false,
  lastSyncAt: timeOf,
  lastSync: normalizer({ synced: (value) => numberOf(value) ?? 0 }),
  lastError: filledTextOf,
})

/** One of the account's lists. */
export interface MailchimpAudience {
  id: string
  name: string
  members?: number
}

/** What a check of a list finds, by the number of people. */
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

const countIn = (value: unknown) => Math.max(0, numberOf(value) ?? 0)

const countsIn = (value: unknown) => {
  const counts = recordOf(value)
  return Object.fromEntries(MAILCHIMP_COUNTS.map((name) => [name, countIn(counts[name])])) as MailchimpCounts
}

export const normalizeMailchimpPreview = normalizer<MailchimpImportPreview>({
  counts: countsIn,
  fields: (value) => itemsOf(value, normalizer({ key: plainTextOf, label: plainTextOf })),
  tags: (value) => itemsOf(value, normalizer({ name: plainTextOf, n: countIn })),
})

export interface MailchimpImportResult {
  /** People who are new here. */
  created: number
  /** People who were here already. */
  merged: number
  /** People who can now get e-mails. */
  consents: number
  failed: number
}

export const normalizeMailchimpResult = normalizer<MailchimpImportResult>({
  created: countIn,
  merged: countIn,
  consents: countIn,
  failed: countIn,
})

/** One run of the import, beside the imports of files. */
export interface MailchimpImport {
  id: string
  /** "mailchimp"; the runs of earlier versions have none. */
  from?: string
  status?: string
  /** Once the run has ended. */
  result?: MailchimpImportResult
  startedAt?: Date
  finishedAt?: Date
}

export const normalizeMailchimpImport = documentNormalizer<MailchimpImport>({
  from: textOf,
  status: textOf,
  result: (value) => (value ? normalizeMailchimpResult(value) : undefined),
  startedAt: timeOf,
  finishedAt: timeOf,
})

/** The imports of contact files lie in the same collection, and say where they come from. */
export const isMailchimpRun = (stored: unknown): boolean => {
  const { from, source }: Stored = recordOf(stored)
  return !source && (!from || from === 'mailchimp')
}
