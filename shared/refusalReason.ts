/** Why the backend refuses an operation, where the client reacts to it. It comes as `details.reason` of the error. */
export type RefusalReason =
  /** The caller's role in the workspace does not allow the operation. */
  | 'role'
  /** The workspace has been deleted, or the caller no longer belongs to it. */
  | 'workspace_gone'
  /** The invitation is too old. */
  | 'invite_expired'
  /** The link of a mail is used up, too old, or replaced by a newer one. */
  | 'dead_link'
  /** The text that stands beside the reason as `text` reads as phishing. */
  | 'phishing'
  /** No more mails go to this address for a while. */
  | 'too_many_mails'
  /** The caller has had mails sent to too many people today. */
  | 'too_many_readers'
  /** The Pinterest account was connected without the permission to make boards. Only a new connect gives it. */
  | 'pinterest_scope'
