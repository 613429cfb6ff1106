import {
  type Channel,
  channelAttention,
  isOwnProfilePlatform,
  reconnectByMs,
  tokenExpiryMs,
} from '../../../../shared/channels/channelHealth.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'
import type { T } from '../../i18n/useT.ts'

/** What a channel needs from its people, and by when. */
export function channelAlertText(t: T, channel: Channel): string {
  const state = channelAttention(channel) ?? 'reconnect'
  const isOwn = state === 'expiring' && isOwnProfilePlatform(channel)
  return t(isOwn ? 'channels.alert.expiringOwn' : `channels.alert.${state}`, {
    name: channel.name || channel.handle || channel.platform,
    date: reconnectDate(channel),
  })
}

function reconnectDate(channel: Channel): string {
  const by = reconnectByMs(tokenExpiryMs(channel))
  return by ? new Date(by).toLocaleDateString(intlLocale(), { day: 'numeric', month: 'long' }) : ''
}
