/** The operator's lists: the backend makes them, and every time in them is in milliseconds. */

export interface AdminWorkspaceRow {
  id: string
  name: string
  ownerEmail?: string
  ownerUid: string
  memberCount: number
  channelCount: number
  postCount: number
  storageBytes?: number
  createdAt?: number
  suspended: boolean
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
  uid: string
  email?: string
}

/** Somebody who waits for Brindlemark. */
export interface WaitlistEntry {
  id: string
  email: string
  /** Where they left their address. */
  source: string
  createdAt?: number
}

/** Somebody who asks to be let in. */
export interface AccessRequest {
  uid: string
  name: string
  email: string
  company: string
  website: string
  reason: string
  createdAt?: number
  status: string
}
