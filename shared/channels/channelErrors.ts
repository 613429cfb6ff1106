import type { Channel } from './channelHealth.ts'

/** What Facebook says in words, for all that is signed in to through it. */
const META = ['facebook', 'instagram', 'threads', '']

interface KnownError {
  key: string
  codes?: string[]
  words?: RegExp
}

const accessCodes = (platform: string) =>
  ['401', 'revoked', 'no_refresh'].map((reason) => `${platform}_${reason}`)

/** The first that fits explains the error. */
const KNOWN_ERRORS = [
  { key: 'moved', codes: ['moved'] },
  { key: 'youtubeRevoked', codes: ['youtube_scrubbed'] },
  { key: 'youtubeAccessRemoved', codes: ['youtube_revoked'] },
  { key: 'pinterestAccess', codes: accessCodes('pinterest') },
  { key: 'xAccess', codes: accessCodes('x') },
  { key: 'tiktokPermission', codes: ['tiktok_scope_not_authorized'] },
  {
    key: 'tiktokAccess',
    codes: [...accessCodes('tiktok'), 'tiktok_access_token_invalid', 'tiktok_failed_auth'],
  },
  {
    key: 'tokenExpired',
    codes: ['meta_190'],
    words: /session has expired|access token.*(?:expired|invalid)|invalid oauth access token/s,
  },
  {
    key: 'pagePermission',
    codes: ['meta_200', 'meta_10'],
    words: /impersonating|permission\(s\) must be granted|does not have permission|missing permission/,
  },
  { key: 'revoked', words: /password|revoked|removed via facebook/ },
] as const satisfies KnownError[]

type ChannelErrorKey = `channels.err.${(typeof KNOWN_ERRORS)[number]['key']}`

/** The text that explains a channel's last error. Where there is none, people read the error itself. */
export function channelErrors(channel: Partial<Channel> | null | undefined): ChannelErrorKey | null {
  const { lastErrorCode = '', lastError = '', platform = '' } = channel ?? {}
  const message = META.includes(platform) ? lastError.toLowerCase() : ''
  const known = (KNOWN_ERRORS as readonly (KnownError & (typeof KNOWN_ERRORS)[number])[]).find(
    ({ codes, words }) => codes?.includes(lastErrorCode) || words?.test(message),
  )
  return known ? `channels.err.${known.key}` : null
}
