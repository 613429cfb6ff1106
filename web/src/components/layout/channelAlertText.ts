/*
 * Words the alert about one channel: its state picks the text, and the name and the date fill it
 * in.
 */
import {
  type Channel,
  channelAttention,
  isOwnProfilePlatform,
  reconnectByMs,
  tokenExpiryMs,
} from '../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../shared/channels/channelSpecs.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'
import type { T } from '../../i18n/useT.ts'

export function channelAlertText(t: T, channel: Channel): string {
  // A channel for which no state is found is worded as one to reconnect.
  const state = channelAttention(channel) ?? 'reconnect'
  const isOwn = state === 'expiring' && isOwnProfilePlatform(channel)
  return t(isOwn ? 'channels.alert.expiringOwn' : `channels.alert.${state}`, {
    name: isOwn ? channel.name || channel.handle : accountName(channel),
    date: reconnectDate(channel),
  })
}

/** Adds the platform, because a business often has the same name on all platforms. */
export function accountName({ name, handle, platform }: Channel): string {
  // A name that already contains the platform's label stays as it is. With the label `Blog`, `Our
  // Blog` is kept and `Rosehill` becomes `Rosehill (Blog)`. Without name and handle, the label
  // stands alone.
  const label = channelLabel(platform)
  const known = name || handle || label
  return known.includes(label) ? known : `${known} (${label})`
}

/**
 * Day and month without the year, or an empty string if there is no deadline.
 */
function reconnectDate(channel: Channel): string {
  const deadline = reconnectByMs(tokenExpiryMs(channel))
  return deadline
    ? new Date(deadline).toLocaleDateString(intlLocale(), { day: 'numeric', month: 'long' })
    : ''
}
