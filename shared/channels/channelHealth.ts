import { DAY_MS } from '../durations.ts'
import {
  documentNormalizer,
  flagOf,
  itemsOf,
  normalizer,
  oneOf,
  plainTextOf,
  textOf,
  timeOf,
} from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import { CHANNEL_SPECS, channelLabel, isPublishPlatform } from './channelSpecs.ts'
import { type MessengerProfile, messengerProfileOf } from './messengerProfile.ts'

const CHANNEL_STATUSES = ['active', 'expired', 'revoked', 'error', 'moved', 'disconnected'] as const

interface PinterestBoard {
  id: string
  name: string
}

/** A connected social account, with the fields that the shared rules need. Only the backend writes its record. */
export interface Channel {
  id: string
  platform: string
  provider?: string
  name?: string
  handle?: string
  avatarUrl?: string
  externalId?: string
  /** Missing means active. */
  status?: (typeof CHANNEL_STATUSES)[number]
  lastError?: string
  lastErrorCode?: string
  publishDenied?: boolean
  tokenExpiresAt?: unknown
  tokenRenews?: boolean
  inboxSubscription?: { ok?: boolean; error?: string }
  connectedAt?: unknown
  meta?: ChannelMeta
  messengerProfile?: MessengerProfile
}

interface ChannelMeta {
  pageId?: string
  boards?: PinterestBoard[]
  defaultBoardId?: string
  youtubeChannelId?: string
}

const normalizeMeta = normalizer<ChannelMeta>({
  pageId: textOf,
  boards: (value) => (Array.isArray(value) ? itemsOf(value, boardOf) : undefined),
  defaultBoardId: textOf,
  youtubeChannelId: textOf,
})

function boardOf(value: unknown): PinterestBoard | undefined {
  const { id, name } = normalizer<Partial<PinterestBoard>>({ id: textOf, name: textOf })(value)
  return id ? { id, name: name || id } : undefined
}

export const normalizeChannel = documentNormalizer<Channel>({
  platform: plainTextOf,
  provider: textOf,
  name: (value, { handle, platform }) =>
    textOf(value) || textOf(handle) || channelLabel(plainTextOf(platform)) || undefined,
  handle: textOf,
  avatarUrl: textOf,
  externalId: textOf,
  // An unknown status counts as an error, since the channel may not work.
  status: (value) => oneOf(value, CHANNEL_STATUSES) ?? (value ? 'error' : undefined),
  lastError: textOf,
  lastErrorCode: textOf,
  publishDenied: flagOf,
  tokenExpiresAt: timeOf,
  tokenRenews: flagOf,
  inboxSubscription: normalizer({ ok: flagOf, error: textOf }),
  connectedAt: timeOf,
  meta: normalizeMeta,
  messengerProfile: messengerProfileOf,
})

type ChannelState = Partial<Channel> | null | undefined

/**
 * What members have to do for a channel: allow publishing, reconnect it, repair its inbox, or reconnect it before its
 * sign-in expires.
 */
export type ChannelAttention = 'publish' | 'reconnect' | 'inbox' | 'expiring'

const EXPIRING_WITHIN_MS = 7 * DAY_MS

const specOf = (channel: ChannelState) =>
  isPublishPlatform(channel?.platform) ? CHANNEL_SPECS[channel.platform] : undefined

/** Whether the channel's sign-in renews by itself. */
export function tokenRenewsFor(channel: ChannelState): boolean {
  const own = channel?.tokenRenews
  return typeof own === 'boolean' ? own : specOf(channel)?.tokenRenews !== false
}

/** Whether posts go to a person's own profile, which only that person can reconnect. */
export function isOwnProfilePlatform(channel: ChannelState): boolean {
  return specOf(channel)?.ownProfile === true
}

/** When the sign-in expires if only a reconnect can renew it; else 0. */
export function tokenExpiryMs(channel: ChannelState): number {
  if (!channel || !isActive(channel) || tokenRenewsFor(channel)) return 0
  return timestampMs(channel.tokenExpiresAt)
}

/** The time by which people are told to reconnect: a day before the sign-in expires. */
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

/** Whether the account is no longer connected to this workspace. */
export const isGone = ({ status }: Pick<Channel, 'status'>): boolean =>
  status === 'moved' || status === 'disconnected'

/** Why nothing can be posted to the account; null if it works. */
export function publishObstacle(channel: Channel | undefined): 'gone' | 'reconnect' | null {
  if (!channel || isGone(channel)) return 'gone'
  const attention = channelHealth(channel)
  return attention === 'publish' || attention === 'reconnect' ? 'reconnect' : null
}

export const isActive = ({ status }: Partial<Channel>) => !status || status === 'active'
