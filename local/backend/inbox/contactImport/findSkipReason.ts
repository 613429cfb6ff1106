/*
 * Decides why a person in an import row gets no consent to e-mails, and which counters that
 * outcome increments. `findSkipReason` is a chain of checks in which the first match wins: a block
 * or opt-out in the file, then what the workspace has stored, then role addresses and an earlier
 * opt-out, and last the file's own reason. Its result, where undefined means consent, is the key
 * into `COUNTERS_BY_REASON`, with `none` in place of undefined.
 */
import type { ImportedRow, ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type {
  ImportPreviewCounts,
  ImportResult,
  SkippedReason,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportedStatus } from '../../../../shared/inbox/contactImport/importStatus.ts'
import type { KnownPerson } from './findImportedPerson.ts'

/** Written without dots, hyphens and underscores: "no-reply" is "noreply" here. */
const ROLE_ADDRESSES = new Set(['abuse', 'donotreply', 'hostmaster', 'mailerdaemon', 'noreply', 'postmaster'])

/**
 * Reduces the part before the last `@` to a bare name: `no-reply+news` becomes `no-reply` and then
 * `noreply`, which is in the set. Expects lower case, because case is not folded here.
 */
const isRoleAddress = (email: string) =>
  ROLE_ADDRESSES.has(email.slice(0, email.lastIndexOf('@')).split('+')[0]?.replace(/[._-]/g, '') ?? '')

const REASON_BY_STATUS: Partial<Record<ImportedStatus, SkippedReason>> = {
  unsubscribed: 'unsubscribed_in_file',
  complained: 'complained_in_file',
  bounced: 'bounced_in_file',
}

/** Why an import does not subscribe the person to e-mails. */
export function findSkipReason(
  row: ImportedRow,
  { consent, hasNewerConsent }: KnownPerson,
): SkippedReason | undefined {
  // The status decides before `row.why`. A null `why` becomes undefined, which means consent at
  // the end of the chain.
  const reasonInFile = REASON_BY_STATUS[row.status] ?? row.why ?? undefined
  // A bounce or opt-out in the file overrides an older consent.
  if (row.consent === 'blocked' || (row.consent === 'unsubscribed' && !hasNewerConsent)) return reasonInFile
  if (consent.status === 'unsubscribed') return 'unsubscribed_here'
  if (consent.blocked) return 'bounced_here'
  // Stands before the `confirmed` check, so that a note in the file outweighs consent stored here,
  // unless the person's own consent is newer than the list.
  if (row.why === 'noted_in_file' && !hasNewerConsent) return reasonInFile
  if (consent.status === 'confirmed') return undefined
  if (consent.status === 'pending') return 'pending_here'
  if (consent.emailSource === 'flow') return 'dm_collected'
  if (isRoleAddress(row.email)) return 'not_accepted'
  // The defaults make this false when no opt-out is stored (0 <= -1). With an opt-out but no
  // sign-up date it is true, and also when both times are equal.
  const signedUpBeforeOptOut = (row.joinedAt ?? 0) <= (consent.leftOutAt?.getTime() ?? -1)
  // `left_out_here` comes first, because the owner's answers can remove reasons such as `no_signup_date`.
  return signedUpBeforeOptOut ? 'left_out_here' : reasonInFile
}

type CounterNames = readonly (keyof ImportPreviewCounts)[]

interface ReasonCounters {
  /** Counters of the check before the import. */
  counts: CounterNames
  result: keyof ImportResult
}

/** An opt-out in `row.why` comes from another row with the same mailbox. */
export const findCounters = (row: ImportRow, reason: SkippedReason | undefined): CounterNames =>
  reason === 'unsubscribed_in_file' && row.skip === null && row.why === reason
    ? ['subscribed', 'unsubscribedInFile']
    : COUNTERS_BY_REASON[reason ?? 'none'].counts

/**
 * The type demands an entry for each reason, so a new `SkippedReason` doesn't compile without one.
 * A row can add to two counters in the check, as `too_old` does with `subscribed` and `old`, but
 * has one `result`.
 */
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
