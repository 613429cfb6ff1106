/** All times in this file are in milliseconds. */

export interface AdminWorkspaceRow {
  id: string
  name: string
  /**
   * Optional, unlike `ownerUid`, so code that must identify the owner has to use the uid.
   */
  ownerEmail?: string
  ownerUid: string
  memberCount: number
  channelCount: number
  postCount: number
  storageBytes?: number
  createdAt?: number
  suspended: boolean
  /** Feature flags for e-mails and landing pages. */
  brindlemail: boolean
  pages: boolean
}

export interface AdminUserRow {
  uid: string
  email: string
  displayName: string
  workspaceIds: string[]
  createdAt?: number
  isAdmin: boolean
}

export interface PlatformAdmin {
  /**
   * `adminRemoveAdmin` takes this uid, while `adminAddAdmin` takes an e-mail address. An operator
   * listed without an `email` can therefore still be removed.
   */
  uid: string
  email?: string
}

export interface WaitlistEntry {
  id: string
  email: string
  source: string
  createdAt?: number
}

export interface AccessRequest {
  /**
   * A request has no id of its own: `adminSetAccess` finds it by this uid.
   */
  uid: string
  name: string
  email: string
  company: string
  website: string
  reason: string
  createdAt?: number
  /**
   * Goes back as `from` in `adminSetAccess`, which fails if somebody has decided differently in
   * the meantime. Pass it on as it was read.
   */
  status: string
}
