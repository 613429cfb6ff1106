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

/** What the AI was used for, and what that cost, in US dollars. */
export interface AiUsageReport {
  rows?: AiUsageRow[]
  total?: { costUsd: number; calls: number }
  /** Questions to the help assistant in `month`. */
  assistant?: { calls: number; costUsd: number }
  month: string
  truncated?: boolean
  workspaces?: {
    id: string
    name: string
    calls: number
    costUsd: number
    assistantCalls: number
    assistantCostUsd: number
  }[]
}

export interface AiUsageRow {
  /** What asked the AI. */
  callSite: string
  model: string
  /** Those of the calls that ran on a workspace's own key. */
  ownCalls?: number
  calls: number
  costUsd: number
  costPerCall: number
  inputTokens: number
  cacheReadTokens: number
  cacheWriteTokens: number
  outputTokens: number
}
