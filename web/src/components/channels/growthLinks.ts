import type { Channel } from '../../../../shared/channels/channelHealth.ts'

type Account = Pick<Channel, 'platform' | 'handle' | 'meta'> | null | undefined

/** The address that opens a chat with an account, for those that have one. */
export function dmBaseLink(channel: Account): string | null {
  if (channel?.platform === 'instagram' && channel.handle) return `https://ig.me/m/${channel.handle}`
  if (channel?.platform === 'facebook' && channel.meta?.pageId) return `https://m.me/${channel.meta.pageId}`
  return null
}

/** The same with the code that tells which auto-reply to start. */
export function refLink(channel: Account, code: unknown): string | null {
  return refLinkFor(channel, encodeURIComponent(typeof code === 'string' ? code.trim() : ''))
}

/** For a code that is still being typed: it stays as it is. */
export function refLinkFor(channel: Account, code: string): string | null {
  const base = dmBaseLink(channel)
  return base && code ? `${base}?ref=${code}` : null
}
