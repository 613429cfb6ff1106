/*
 * Describes the columns in which each tool's contacts are shown and imported. One ordered array
 * per source yields the headers, the cells, the fixed positions and the targets, so these agree as
 * long as all are taken from the same source. Columns that decide about consent are fixed, and a
 * member's choice of targets applies to the others only.
 */
import type { ApiSource } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportTarget } from '../../../../../shared/inbox/contactImport/importTargets.ts'
import type { EmailStatus, ToolContact } from './sampleContacts.ts'

interface ToolColumn {
  header: string
  target: ImportTarget
  /** Members can't change the target of this column. */
  isFixed?: true
  /**
   * Returns an empty string where the contact has no value.
   */
  cellOf: (contact: ToolContact) => string
}

/**
 * Times are in UTC and cut to the minute: 1700000000000 becomes "2023-11-14 22:13".
 */
const formatTime = (time: number | undefined) =>
  time ? new Date(time).toISOString().slice(0, 16).replace('T', ' ') : ''
const joinNames = (names: readonly string[]) => names.join(', ')

const EMAIL: ToolColumn = { header: 'Email', target: 'email', isFixed: true, cellOf: ({ email }) => email }

const PERSON_COLUMNS: ToolColumn[] = [
  { header: 'First name', target: 'first_name', cellOf: ({ firstName }) => firstName },
  { header: 'Last name', target: 'last_name', cellOf: ({ lastName }) => lastName },
  { header: 'Phone', target: 'phone', cellOf: ({ phone }) => phone },
  { header: 'Lists', target: 'tags', cellOf: ({ lists }) => joinNames(lists) },
]

const CONSENT_COLUMNS: ToolColumn[] = [
  {
    header: 'Signed up',
    target: 'optin_at',
    isFixed: true,
    // Empty for a pending contact, even though "Created" has a date.
    cellOf: ({ signedUpAt }) => formatTime(signedUpAt),
  },
  { header: 'Left lists', target: 'ignore', isFixed: true, cellOf: ({ leftLists }) => joinNames(leftLists) },
]

/**
 * When the tool, such as Brevo, created or last changed its record of the contact. These dates say nothing about
 * consent.
 */
const RECORD_COLUMNS: ToolColumn[] = [
  { header: 'Created', target: 'ignore', cellOf: ({ createdAt }) => formatTime(createdAt) },
  { header: 'Last changed', target: 'ignore', cellOf: ({ changedAt }) => formatTime(changedAt) },
]

/**
 * The `Record` type makes the compiler demand a text for each new `EmailStatus`.
 */
const BREVO_STATUS: Record<EmailStatus, string> = {
  subscribed: 'subscribed',
  unsubscribed: 'unsubscribed',
  bounced: 'hard bounce',
  complained: 'spam complaint',
  pending: 'not confirmed',
}

/** `bounced` is "subscribed" here, because the column "Suppressed" marks the contacts whose e-mails bounce. */
const KLAVIYO_CONSENT: Record<EmailStatus, string> = {
  ...BREVO_STATUS,
  bounced: 'subscribed',
  pending: 'never subscribed',
}

const COLUMNS: Record<ApiSource, ToolColumn[]> = {
  brevo: [
    EMAIL,
    ...PERSON_COLUMNS,
    {
      header: 'Email status',
      target: 'status',
      isFixed: true,
      cellOf: ({ status }) => BREVO_STATUS[status],
    },
    {
      header: 'Do not email',
      target: 'blocklist',
      isFixed: true,
      // Bounces and complaints are not marked here; for Brevo, only "Email status" shows them.
      cellOf: ({ status }) => (status === 'unsubscribed' ? 'yes' : ''),
    },
    ...CONSENT_COLUMNS,
    {
      header: 'SMS blocked',
      target: 'ignore',
      cellOf: ({ isSmsBlocked }) => (isSmsBlocked ? 'yes' : 'no'),
    },
    ...RECORD_COLUMNS,
  ],
  klaviyo: [
    EMAIL,
    ...PERSON_COLUMNS,
    {
      header: 'Email consent',
      target: 'status',
      isFixed: true,
      // Has to be read together with "Suppressed": a bounced contact looks subscribed in this
      // column alone.
      cellOf: ({ status }) => KLAVIYO_CONSENT[status],
    },
    {
      header: 'Suppressed',
      target: 'blocklist',
      isFixed: true,
      cellOf: ({ status }) => (status === 'bounced' ? 'hard bounce' : ''),
    },
    ...CONSENT_COLUMNS,
    {
      header: 'Consent method',
      target: 'ignore',
      // A method without a sign-up date would describe a sign-up that the row doesn't show, so
      // both are empty together.
      cellOf: ({ signedUpAt, signedUpBy }) => (signedUpAt ? signedUpBy : ''),
    },
    ...RECORD_COLUMNS,
  ],
}

/**
 * Cells are keyed by header, so two columns of one source must not share a header: the later would
 * replace the earlier.
 */
export const buildToolRows = (
  source: ApiSource,
  contacts: readonly ToolContact[],
): Record<string, string>[] =>
  contacts.map((contact) =>
    Object.fromEntries(COLUMNS[source].map(({ header, cellOf }) => [header, cellOf(contact)])),
  )

/**
 * In the same order as the result of `mapToolColumns`, so a position means the same column in
 * both.
 */
export const toolHeaders = (source: ApiSource): string[] => COLUMNS[source].map(({ header }) => header)

/**
 * Positions count from 0. For Brevo they are 0, 5, 6, 7 and 8: the address, the two status
 * columns, "Signed up" and "Left lists".
 */
export const listFixedColumns = (source: ApiSource): number[] =>
  COLUMNS[source].flatMap(({ isFixed }, column) => (isFixed ? column : []))

/** Members can't map other columns to these targets: only the fixed columns say who may get e-mails. */
const FIXED_TARGETS: readonly unknown[] = [
  'email',
  'status',
  'blocklist',
  'optin_at',
  'signup_at',
  'optin_ip',
  'signup_ip',
] satisfies ImportTarget[]

/**
 * Works out the target of each column. `wanted` is matched by position; without it, every column
 * gets its default target. The result always has one entry per column, even if `wanted` is shorter
 * or longer.
 */
export const mapToolColumns = (source: ApiSource, wanted?: readonly string[]): string[] =>
  COLUMNS[source].map(({ target, isFixed }, column) => {
    // Fixed columns ignore the wish: for Brevo, `wanted[5]` has no effect and the target stays
    // `status`.
    if (isFixed || !wanted) return target
    const wantedTarget = wanted[column]
    // A missing wish or a reserved target skips the column. If `wanted[3]` is `email`, "Phone"
    // becomes `ignore`, so the address still comes from one column only.
    return wantedTarget === undefined || FIXED_TARGETS.includes(wantedTarget) ? 'ignore' : wantedTarget
  })
