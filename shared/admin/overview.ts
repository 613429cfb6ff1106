import type { ChannelAttention } from '../channels/channelHealth.ts'

/** What the operator's desk shows: the backend makes it, and every time in it is in milliseconds. */

export const TODO_PRIORITY_NAMES = ['urgent', 'normal', 'low'] as const

export type TodoPriority = (typeof TODO_PRIORITY_NAMES)[number]

/** Something that waits for the operator. */
export interface AdminTodoItem {
  /** Stays the same for as long as the thing waits. */
  key: string
  priority: TodoPriority
  /** Says which texts it has: an `AdminItemKind`, or one that only newer clients know. */
  kind: string
  wsName?: string
  at?: number
  /** What its texts name. */
  data: Record<string, unknown>
  /** For clients without texts for its kind. */
  fallback: { title: string; text: string }
  actions?: AdminItemAction[]
}

/** One button. With `href` it is a link, else with `open` it goes into that workspace, else it runs an operation. */
export interface AdminItemAction {
  id: string
  href?: string
  open?: string
  /** The screen of the workspace; the dashboard when not given. */
  to?: string
  callable?: string
  data?: Record<string, unknown>
  confirm?: boolean
  style?: 'primary' | 'secondary' | 'ghost' | 'danger'
}

/** Something that was done, by an operator or by Brindlemark itself. */
export interface AdminLogEntry {
  id: string
  at: number
  wsName?: string
  kind: string
  data?: Record<string, unknown>
  /** For clients without a text for its kind. */
  summary: string
  /** "auto", or the operator's uid. */
  by: string
}

export interface AdminThresholds {
  auto?: {
    autoApproveImports?: boolean
    importMaxContacts?: number
    importMaxBadShare?: number
    importAutoPeoplePer30Days?: number
    firstCampaignReviewOver?: number
  }
  alerts?: { bounceRate?: number; complaintRate?: number; sesQuotaShare?: number }
}

/** In the order in which they are shown. */
export const ATTENTION_CODES = ['channels', 'failed_posts', 'sender', 'campaigns', 'imports'] as const

export type AttentionCode = (typeof ATTENTION_CODES)[number]

export interface AdminCustomer {
  id: string
  name: string
  createdAt?: number
  attention: AttentionCode[]
  /** Further facts, by their names. */
  extra?: Record<string, unknown>
  ownerEmail?: string
  ownerUid: string
  lastActiveAt?: number
  channels: { count: number; problems: { platform: string; name: string }[] }
  email: {
    brindlemail: boolean
    sending: boolean
    sendingSetBy?: string
    opens: boolean
    sender?: string
  }
  suspended: boolean
}

export interface AdminHealth {
  failed?: { h24?: number; d7?: number }
  expiredChannels?: number
  mail7d?: { sent: number; campaigns: number; bounceRate: number; complaintRate: number }
  ses?: {
    known: boolean
    share?: number
    enforcementStatus?: string
    sentLast24Hours?: number
    max24HourSend?: number
    stopped?: boolean
    stoppedReason?: string
  }
  costs?: {
    month: string
    aiUsd?: number
    aiCalls: number
    sesUsd?: number
    emailsSent: number
    xUsdLow?: number
    xUsdHigh?: number
    xPosts: number
  }
}

export interface AdminOverview {
  at: number
  items?: AdminTodoItem[]
  auto?: AdminLogEntry[]
  thresholds?: AdminThresholds
  customers?: AdminCustomer[]
  health?: AdminHealth
  /** What could not be read this time. The rest is complete. */
  errors?: { part: string }[]
}

/** Amounts are in the smallest unit of their currency. */
export interface AdminRevenue {
  mrr: Record<string, number>
  payingCustomers: number
  newThisMonth: number
  cancelledThisMonth: number
  pastDue: number
  at: number
  /** They are not what the payment service says now; `error` tells why. */
  stale: boolean
  error: string
  /** There were too many to count them all. */
  capped?: boolean
}

/** What the operator reads of a channel, by what it needs from its people. */
export const CHANNEL_ALERTS = {
  publish: 'reconnect',
  reconnect: 'reconnect',
  inbox: 'dms',
  expiring: 'expiring',
} as const satisfies Record<ChannelAttention, string>

export type ChannelAlert = (typeof CHANNEL_ALERTS)[ChannelAttention]

/** One workspace, as the operator looks into it. */
export interface AdminWorkspaceDetail {
  name: string
  suspended: boolean
  ownerEmail?: string
  createdAt?: number
  usage: { published: number; emailsSent: number; contacts: number; aiUsd: number }
  members?: { uid: string; email?: string; role: string; support: boolean }[]
  channels?: { id: string; platform: string; name: string; status: string; alert?: ChannelAlert }[]
  posts?: { id: string; updatedAt?: number; status: string; platforms: string[]; error?: string }[]
  campaigns?: { id: string; name: string; status: string; pauseReason?: string; sent: number }[]
  email: { sender?: { status?: string; handle: string } }
  imports?: {
    id: string
    list: string
    from: string
    people: number
    /** Missing while it waits. */
    decision?: string
    decidedBy?: string
  }[]
  log?: AdminLogEntry[]
}
