import type { DomainError, LocalPartError } from './mail/domain/parseDomain.ts'

/** What comes as `details` with a refusal that the client reacts to. `text` is what reads as phishing. */
export type RefusalDetails = { reason: RefusalReason; text?: string } | { code: DomainRefusal }

export type RefusalReason =
  /** The caller's role in the workspace does not allow the operation. */
  | 'role'
  /** The workspace has been deleted, or the caller no longer belongs to it. */
  | 'workspace_gone'
  /** Too many passwords were tried. */
  | 'too_many_tries'
  /** The invitation is too old. */
  | 'invite_expired'
  /** The link of a mail is used up, too old, or replaced by a newer one. */
  | 'dead_link'
  /** A text reads as phishing. */
  | 'phishing'
  /** No more mails go to this address for a while. */
  | 'too_many_mails'
  /** The caller has had mails sent to too many people today. */
  | 'too_many_readers'
  /** The Pinterest account was connected without the permission to make boards. Only a new connect gives it. */
  | 'pinterest_scope'

/** Why an operation on the domain for e-mails is refused. */
export type DomainRefusal =
  | `domain_${DomainError}`
  | `local_${LocalPartError}`
  | 'taken'
  | 'one_domain'
  | 'too_soon'
  | 'unavailable'
  | 'rejected'
  | 'no_sender'
  | 'not_enabled'
  | 'not_found'
  | 'not_configured'
  | 'removing'
  | 'released_recently'
  | 'steps_address'
  | 'steps_limit'
  | 'steps_again'
  | 'steps_not_now'
