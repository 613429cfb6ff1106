import { timestampMs } from '../timestampMs.ts'
import { CHANNEL_SPECS, isPublishPlatform } from './channelSpecs.ts'

/** One connected social account, as far as the rules read it. The backend alone writes it. */
export interface Channel {
  id: string
  platform: string
  provider?: string
  name?: string
  handle?: string
  avatarUrl?: string
  externalId?: string
  /** Missing counts as active. */
  status?: 'active' | 'expired' | 'revoked' | 'error' | 'moved' | 'disconnected'
  lastError?: string
  lastErrorCode?: string
  publishDenied?: boolean
  tokenExpiresAt?: unknown
  tokenRenews?: boolean
  inboxSubscription?: { ok?: boolean; error?: string }
  connectedAt?: unknown
  meta?: {
    pageId?: string
    boards?: { id: string; name: string }[]
    defaultBoardId?: string
    youtubeChannelId?: string
  }
}

type ChannelState = Partial<Channel> | null | undefined

/**
 * What a channel needs from its people: permission to publish, a new connection, a working inbox, or a
 * reconnect before its sign-in runs out.
 */
export type ChannelAttention = 'publish' | 'reconnect' | 'inbox' | 'expiring'

const DAY_MS = 86_400_000
const EXPIRING_WITHIN_MS = 7 * DAY_MS

const specOf = (channel: ChannelState) =>
  isPublishPlatform(channel?.platform) ? CHANNEL_SPECS[channel.platform] : undefined

/** Whether the channel's sign-in renews by itself. */
export function tokenRenewsFor(channel: ChannelState): boolean {
  const own = channel?.tokenRenews
  return typeof own === 'boolean' ? own : specOf(channel)?.tokenRenews !== false
}

/** Whether the platform posts to a person's own profile, which only that person can reconnect. */
export function isOwnProfilePlatform(channel: ChannelState): boolean {
  return specOf(channel)?.ownProfile === true
}

/** When a sign-in that only a reconnect renews runs out; else 0. */
export function tokenExpiryMs(channel: ChannelState): number {
  if (!channel || !isActive(channel) || tokenRenewsFor(channel)) return 0
  return timestampMs(channel.tokenExpiresAt)
}

/** The last day to reconnect, as people are told it. */
export function reconnectByMs(expiryMs: number): number {
  return expiryMs > 0 ? expiryMs - DAY_MS : 0
}

export function channelHealth(channel: ChannelState, now = Date.now()): ChannelAttention | null {
  if (!channel || channel.status === 'moved') return null
  if (channel.publishDenied === true) return 'publish'
  if (!isActive(channel)) return 'reconnect'
  const expiry = tokenExpiryMs(channel)
  if (expiry !== 0 && expiry <= now) return 'reconnect'
  if (channel.inboxSubscription?.ok === false) return 'inbox'
  return expiry !== 0 && expiry - now <= EXPIRING_WITHIN_MS ? 'expiring' : null
}

export { channelHealth as channelAttention }

const isActive = ({ status }: Partial<Channel>) => !status || status === 'active'
