import type { ChannelAttention } from '../channels/channelHealth.ts'

/** All times in this file are in milliseconds since 1970. */

export const TODO_PRIORITY_NAMES = ['urgent', 'normal', 'low'] as const

export type TodoPriority = (typeof TODO_PRIORITY_NAMES)[number]

export interface AdminTodoItem {
  /** A snooze hides the item with this key. */
  key: string
  priority: TodoPriority
  /** An `AdminItemKind`. A newer backend may also send kinds that this client doesn't know. */
  kind: string
  wsName?: string
  at?: number
  data: Record<string, unknown>
  /** Texts for clients that don't know the kind. */
  fallback: { title: string; text: string }
  actions?: AdminItemAction[]
}

/**
 * A button of a to-do item. With `href` it is a link, with `open` it opens the workspace with that id, and otherwise it
 * runs the operation `callable`.
 */
export interface AdminItemAction {
  id: string
  href?: string
  open?: string
  /** The path of the screen in the workspace. Defaults to the dashboard. */
  to?: string
  callable?: string
  data?: Record<string, unknown>
  confirm?: boolean
  style?: 'primary' | 'secondary' | 'ghost' | 'danger'
}

export interface AdminLogEntry {
  id: string
  at: number
  wsName?: string
  kind: string
  data?: Record<string, unknown>
  /** Text for clients that don't know the kind. */
  summary: string
  /** "auto" for automatic actions, else the operator's uid. */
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

/** What may need an operator's attention in a customer's workspace, in display order. */
export const ATTENTION_CODES = ['channels', 'failed_posts', 'sender', 'campaigns', 'imports'] as const

export type AttentionCode = (typeof ATTENTION_CODES)[number]

export interface AdminCustomer {
  id: string
  name: string
  createdAt?: number
  attention: AttentionCode[]
  /** Further values from the backend, shown as "name: value". */
  extra?: Record<string, unknown>
  ownerEmail?: string
  ownerUid: string
  lastActiveAt?: number
  channels: { count: number; problems: { platform: string; name: string }[] }
  email: {
    /** Whether the workspace may write e-mails. */
    brindlemail: boolean
    /** Whether the workspace may also send them. */
    sending: boolean
    /** `auto` while the backend changes `sending` automatically, `admin` once an operator has set it. */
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
    /** The used share of Amazon's daily sending quota. */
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
  /** Automatic actions of the last 7 days. */
  auto?: AdminLogEntry[]
  thresholds?: AdminThresholds
  customers?: AdminCustomer[]
  health?: AdminHealth
  /** The parts that could not be read this time. */
  errors?: { part: string }[]
}

export interface AdminRevenue {
  /** Monthly recurring revenue by currency, in the currency's smallest unit, such as cents. */
  mrr: Record<string, number>
  payingCustomers: number
  newThisMonth: number
  cancelledThisMonth: number
  pastDue: number
  at: number
  /** Whether the figures are outdated. `error` says why. */
  stale: boolean
  error: string
  /** There were too many subscriptions to count them all. */
  capped?: boolean
}

export const CHANNEL_ALERTS = {
  publish: 'reconnect',
  reconnect: 'reconnect',
  inbox: 'dms',
  expiring: 'expiring',
} as const satisfies Record<ChannelAttention, string>

type ChannelAlert = (typeof CHANNEL_ALERTS)[ChannelAttention]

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
    /** Whether the imported contacts may get e-mails: "approved" or "rejected". Missing until that is decided. */
    decision?: string
    decidedBy?: string
  }[]
  log?: AdminLogEntry[]
}
