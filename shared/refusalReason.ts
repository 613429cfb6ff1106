import type { DomainError, LocalPartError } from './mail/domain/parseDomain.ts'

/**
 * The `details` of a refusal to which the client reacts. `text` is the part of the member's text that looks like
 * phishing, such as "Enter your password".
 */
export type RefusalDetails = { reason: RefusalReason; text?: string } | { code: DomainRefusal }

export type RefusalReason =
  | 'role'
  /** The workspace has been deleted, or the caller no longer belongs to it. */
  | 'workspace_gone'
  | 'too_many_tries'
  | 'invite_expired'
  /** The link in a mail was used already, has expired, or was replaced by a newer one. */
  | 'dead_link'
  | 'phishing'
  /** Too many mails have gone to this address. It gets no more for a while. */
  | 'too_many_mails'
  /** The caller has sent mails to too many people today. */
  | 'too_many_readers'
  /** The Pinterest account was connected without the permission to create boards. It has to be connected again. */
  | 'pinterest_scope'

/** Why an operation on the workspace's sending domain is refused. */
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
  // The "steps" are an e-mail with the DNS records. In this order: its address is invalid, the daily limit is reached,
  // the address has already got it, or the records would not help now.
  | 'steps_address'
  | 'steps_limit'
  | 'steps_again'
  | 'steps_not_now'
