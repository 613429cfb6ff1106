import { DAY_MS } from '../durations.ts'
import {
  createDocumentNormalizer,
  createNormalizer,
  parseBoolean,
  parseDate,
  parseList,
  parseOption,
  parseText,
  parseTextOrEmpty,
} from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import { CHANNEL_SPECS, channelLabel, isPublishPlatform } from './channelSpecs.ts'
import { type MessengerProfile, parseMessengerProfile } from './messengerProfile.ts'

const CHANNEL_STATUSES = ['active', 'expired', 'revoked', 'error', 'moved', 'disconnected'] as const

interface PinterestBoard {
  id: string
  name: string
}

/** A connected account, such as an Instagram profile. Only the backend writes this record. */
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
  /** Whether the sign-in renews by itself. If missing, `CHANNEL_SPECS` decides. */
  tokenRenews?: boolean
  /** Whether the platform sends messages and comments to Brindlemark. */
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

const normalizeMeta = createNormalizer<ChannelMeta>({
  pageId: parseText,
  boards: (value) => (Array.isArray(value) ? parseList(value, parseBoard) : undefined),
  defaultBoardId: parseText,
  youtubeChannelId: parseText,
})

function parseBoard(value: unknown): PinterestBoard | undefined {
  const { id, name } = createNormalizer<Partial<PinterestBoard>>({ id: parseText, name: parseText })(value)
  return id ? { id, name: name || id } : undefined
}

export const normalizeChannel = createDocumentNormalizer<Channel>({
  platform: parseTextOrEmpty,
  provider: parseText,
  name: (value, { handle, platform }) =>
    parseText(value) || parseText(handle) || channelLabel(parseTextOrEmpty(platform)) || undefined,
  handle: parseText,
  avatarUrl: parseText,
  externalId: parseText,
  // An unknown status counts as an error, since the channel may not work.
  status: (value) => parseOption(value, CHANNEL_STATUSES) ?? (value ? 'error' : undefined),
  lastError: parseText,
  lastErrorCode: parseText,
  publishDenied: parseBoolean,
  tokenExpiresAt: parseDate,
  tokenRenews: parseBoolean,
  inboxSubscription: createNormalizer({ ok: parseBoolean, error: parseText }),
  connectedAt: parseDate,
  meta: normalizeMeta,
  messengerProfile: parseMessengerProfile,
})

type ChannelState = Partial<Channel> | null | undefined

/**
 * What members have to do for a channel: allow publishing, reconnect it, repair its inbox, or reconnect it before its
 * sign-in expires.
 */
export type ChannelAttention = 'publish' | 'reconnect' | 'inbox' | 'expiring'

const EXPIRY_WARNING_MS = 7 * DAY_MS

const specOf = (channel: ChannelState) =>
  isPublishPlatform(channel?.platform) ? CHANNEL_SPECS[channel.platform] : undefined

export function tokenRenewsFor(channel: ChannelState): boolean {
  const stored = channel?.tokenRenews
  return typeof stored === 'boolean' ? stored : specOf(channel)?.tokenRenews !== false
}

export function isOwnProfilePlatform(channel: ChannelState): boolean {
  return specOf(channel)?.ownProfile === true
}

/**
 * When the sign-in expires, in milliseconds since 1970. 0 if it renews by itself, if the time is unknown or if the
 * channel isn't active.
 */
export function tokenExpiryMs(channel: ChannelState): number {
  if (!channel || !isActive(channel) || tokenRenewsFor(channel)) return 0
  return timestampMs(channel.tokenExpiresAt)
}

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
  return expiry !== 0 && expiry - now <= EXPIRY_WARNING_MS ? 'expiring' : null
}

export { channelHealth as channelAttention }

/** Whether the account is no longer connected to this workspace. `moved`: another workspace has connected it. */
export const isDisconnected = ({ status }: Pick<Channel, 'status'>): boolean =>
  status === 'moved' || status === 'disconnected'

export function publishObstacle(channel: Channel | undefined): 'gone' | 'reconnect' | null {
  if (!channel || isDisconnected(channel)) return 'gone'
  const attention = channelHealth(channel)
  return attention === 'publish' || attention === 'reconnect' ? 'reconnect' : null
}

export const isActive = ({ status }: Partial<Channel>) => !status || status === 'active'
