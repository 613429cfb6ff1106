import {
  type Channel,
  channelAttention,
  isOwnProfilePlatform,
} from '../../../../shared/channels/channelHealth.ts'
import type { MessageKey } from '../../i18n/messages.ts'

/** What to tell about a channel that needs its people. */
export function channelAlertKey(channel: Channel, now?: number): MessageKey {
  const state = channelAttention(channel, now) ?? 'reconnect'
  return state === 'expiring' && isOwnProfilePlatform(channel)
    ? 'channels.alert.expiringOwn'
    : `channels.alert.${state}`
}
