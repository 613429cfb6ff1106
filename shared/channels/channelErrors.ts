/*
 * Turns the last error of a channel into a translation key, or null if it isn't recognised. The
 * code is compared exactly, the message by pattern, and the first entry of one list that fits by
 * either decides.
 */
import type { Channel } from './channelHealth.ts'

/** Platforms whose errors have Meta's wording. An empty string stands for a missing platform. */
const PLATFORMS_OF_META = ['facebook', 'instagram', 'threads', '']

interface KnownError {
  key: string
  codes?: string[]
  pattern?: RegExp
}

/**
 * For "x" this gives `x_401`, `x_revoked` and `x_no_refresh`.
 */
const listAccessCodes = (platform: string) =>
  ['401', 'revoked', 'no_refresh'].map((reason) => `${platform}_${reason}`)

/**
 * Order matters: a message that mentions both an expired session and a password gives
 * `tokenExpired`, as `revoked` comes last. Patterns are in lower case, like the message they are
 * tested on.
 */
const KNOWN_ERRORS = [
  { key: 'moved', codes: ['moved'] },
  { key: 'youtubeRevoked', codes: ['youtube_scrubbed'] },
  { key: 'youtubeAccessRemoved', codes: ['youtube_revoked'] },
  { key: 'pinterestAccess', codes: listAccessCodes('pinterest') },
  { key: 'xAccess', codes: listAccessCodes('x') },
  { key: 'tiktokPermission', codes: ['tiktok_scope_not_authorized'] },
  {
    key: 'tiktokAccess',
    codes: [...listAccessCodes('tiktok'), 'tiktok_access_token_invalid', 'tiktok_failed_auth'],
  },
  {
    key: 'tokenExpired',
    codes: ['meta_190'],
    pattern: /session has expired|access token.*(?:expired|invalid)|invalid oauth access token/s,
  },
  {
    key: 'pagePermission',
    codes: ['meta_200', 'meta_10'],
    pattern: /impersonating|permission\(s\) must be granted|does not have permission|missing permission/,
  },
  { key: 'revoked', pattern: /password|revoked|removed via facebook/ },
] as const satisfies KnownError[]

type ChannelErrorKey = `channels.err.${(typeof KNOWN_ERRORS)[number]['key']}`

export function channelErrors(channel: Partial<Channel> | null | undefined): ChannelErrorKey | null {
  const { lastErrorCode = '', lastError = '', platform = '' } = channel ?? {}
  // Other platforms get an empty message, which no pattern matches, so only their code counts.
  const message = PLATFORMS_OF_META.includes(platform) ? lastError.toLowerCase() : ''
  const known = (KNOWN_ERRORS as readonly (KnownError & (typeof KNOWN_ERRORS)[number])[]).find(
    ({ codes, pattern }) => codes?.includes(lastErrorCode) || pattern?.test(message),
  )
  return known ? `channels.err.${known.key}` : null
}
