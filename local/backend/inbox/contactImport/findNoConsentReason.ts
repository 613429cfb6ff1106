import type { ImportedRow, ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type {
  ImportPreviewCounts,
  ImportResult,
  SkippedReason,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportedStatus } from '../../../../shared/inbox/contactImport/importStatus.ts'
import type { ImportedPersonStatus } from './findImportedPerson.ts'

/** Written without dots, hyphens and underscores: "no-reply" is "noreply" here. */
const ROLE_ADDRESSES = new Set(['abuse', 'donotreply', 'hostmaster', 'mailerdaemon', 'noreply', 'postmaster'])

const isRoleAddress = (email: string) =>
  ROLE_ADDRESSES.has(email.slice(0, email.lastIndexOf('@')).split('+')[0]?.replace(/[._-]/g, '') ?? '')

const REASON_BY_STATUS: Partial<Record<ImportedStatus, SkippedReason>> = {
  unsubscribed: 'unsubscribed_in_file',
  complained: 'complained_in_file',
  bounced: 'bounced_in_file',
}

/** Why the person has no consent to e-mails after the import. Undefined if there is consent. */
export function findNoConsentReason(
  row: ImportedRow,
  { contacts, consent, hasNewerConsent }: ImportedPersonStatus,
): SkippedReason | undefined {
  const reasonInFile = REASON_BY_STATUS[row.status] ?? row.why ?? undefined
  // A bounce in the file always counts. A later consent outweighs an opt-out in the file.
  if (row.consent === 'blocked' || (row.consent === 'unsubscribed' && !hasNewerConsent)) return reasonInFile
  if (consent.status === 'unsubscribed') return 'unsubscribed_here'
  if (consent.blocked) return 'bounced_here'
  if (consent.status === 'confirmed') return undefined
  if (consent.status === 'pending') return 'pending_here'
  if (contacts.some(({ emailSource }) => emailSource === 'flow')) return 'dm_collected'
  if (isRoleAddress(row.email)) return 'not_accepted'
  return reasonInFile
}

type CounterNames = readonly (keyof ImportPreviewCounts)[]

interface ReasonCounters {
  /** The counters to increment in the check before the import. `result` is incremented by the import itself. */
  counts: CounterNames
  result: keyof ImportResult
}

/**
 * One row can say that a person is subscribed, and another row with the same mailbox that they have unsubscribed.
 * `row.why` is then `unsubscribed_in_file`, and the subscribed row counts for both.
 */
export const listPreviewCounters = (row: ImportRow, reason: SkippedReason | undefined): CounterNames =>
  reason === 'unsubscribed_in_file' && row.skip === null && row.why === reason
    ? ['subscribed', 'unsubscribedInFile']
    : COUNTERS_BY_REASON[reason ?? 'none'].counts

export const COUNTERS_BY_REASON: Record<SkippedReason | 'none', ReasonCounters> = {
  none: { counts: ['subscribed'], result: 'consents' },
  no_email: { counts: ['invalid'], result: 'dropped' },
  invalid: { counts: ['invalid'], result: 'dropped' },
  duplicate: { counts: ['duplicate'], result: 'dropped' },
  unsubscribed_in_file: { counts: ['unsubscribed'], result: 'unsubscribed' },
  complained_in_file: { counts: ['unsubscribed'], result: 'unsubscribed' },
  bounced_in_file: { counts: ['cleaned'], result: 'blocked' },
  pending_in_file: { counts: ['pending'], result: 'left' },
  unknown_status: { counts: ['pending'], result: 'left' },
  no_signup_date: { counts: ['subscribed', 'noTime'], result: 'left' },
  too_old: { counts: ['subscribed', 'old'], result: 'left' },
  unsubscribed_here: { counts: ['subscribed', 'keptUnsubscribed'], result: 'unsubscribed' },
  not_accepted: { counts: ['subscribed', 'notAccepted'], result: 'left' },
  dm_collected: { counts: ['pending'], result: 'left' },
  pending_here: { counts: ['pending'], result: 'left' },
  bounced_here: { counts: ['cleaned'], result: 'blocked' },
  failed: { counts: [], result: 'failed' },
}
