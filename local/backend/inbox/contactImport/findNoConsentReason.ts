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
  { consent, hasNewerConsent }: ImportedPersonStatus,
): SkippedReason | undefined {
  const reasonInFile = REASON_BY_STATUS[row.status] ?? row.why ?? undefined
  // A bounce in the file always counts. A later consent outweighs an opt-out in the file.
  if (row.consent === 'blocked' || (row.consent === 'unsubscribed' && !hasNewerConsent)) return reasonInFile
  if (consent.status === 'unsubscribed') return 'unsubscribed_here'
  if (consent.blocked) return 'bounced_here'
  if (row.why === 'noted_in_file' && !hasNewerConsent) return reasonInFile
  if (consent.status === 'confirmed') return undefined
  if (consent.status === 'pending') return 'pending_here'
  if (consent.emailSource === 'flow') return 'dm_collected'
  if (isRoleAddress(row.email)) return 'not_accepted'
  const signedUpBeforeOptOut = (row.joinedAt ?? 0) <= (consent.leftOutAt?.getTime() ?? -1)
  // `leftOutAt` is when the contact was deleted, or when the person last seemed to want no e-mails. An earlier or
  // undated sign-up doesn't count, whatever the owner answers about the list. So don't return a reason such as
  // `no_signup_date`, which the answers can remove.
  return signedUpBeforeOptOut ? 'left_out_here' : reasonInFile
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
  noted_in_file: { counts: ['pending'], result: 'left' },
  left_out_here: { counts: ['pending'], result: 'left' },
  no_signup_date: { counts: ['subscribed', 'noTime'], result: 'left' },
  too_old: { counts: ['subscribed', 'old'], result: 'left' },
  unsubscribed_here: { counts: ['subscribed', 'keptUnsubscribed'], result: 'unsubscribed' },
  not_accepted: { counts: ['subscribed', 'notAccepted'], result: 'left' },
  dm_collected: { counts: ['pending'], result: 'left' },
  pending_here: { counts: ['pending'], result: 'left' },
  bounced_here: { counts: ['cleaned'], result: 'blocked' },
  failed: { counts: [], result: 'failed' },
}
