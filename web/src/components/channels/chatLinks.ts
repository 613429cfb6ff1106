import type { Channel } from '../../../../shared/channels/channelHealth.ts'

type Account = Pick<Channel, 'platform' | 'handle' | 'meta'> | null | undefined

export function dmBaseLink(channel: Account): string | null {
  if (channel?.platform === 'instagram' && channel.handle) return `https://ig.me/m/${channel.handle}`
  if (channel?.platform === 'facebook' && channel.meta?.pageId) return `https://m.me/${channel.meta.pageId}`
  return null
}

/** A link that opens a chat with the account. `code` says which auto-reply starts there. */
export function refLink(channel: Account, code: unknown): string | null {
  return refLinkFor(channel, encodeURIComponent(typeof code === 'string' ? code.trim() : ''))
}

/** Like `refLink`, but doesn't encode the code. The auto-reply editor shows this link while a member types the code. */
export function refLinkFor(channel: Account, code: string): string | null {
  const base = dmBaseLink(channel)
  return base && code ? `${base}?ref=${code}` : null
}
