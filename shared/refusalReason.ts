import type { DomainError, LocalPartError } from './mail/domain/parseDomain.ts'

export type RefusalDetails = { reason: RefusalReason } | { code: DomainRefusal }

export type RefusalReason =
  | 'role'
  /** The workspace has been deleted, or the caller is not a member of it. */
  | 'workspace_gone'
  | 'too_many_tries'
  | 'invite_expired'
  /** The link in a mail no longer works. */
  | 'dead_link'
  /** The Pinterest account was connected without the permission to create boards. */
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
  // The "steps" are an e-mail with the DNS records for the domain.
  | 'steps_address'
  | 'steps_limit'
  | 'steps_again'
  | 'steps_not_now'
