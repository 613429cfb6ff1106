/*
 * Puts the account's name in brackets after the platform's label, unless it is missing or equals
 * the label.
 */
import type { Channel } from '../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../shared/channels/channelSpecs.ts'

export function formatChannelName({ platform, name }: Pick<Channel, 'platform' | 'name'>): string {
  const label = channelLabel(platform)
  return name && name !== label ? `${label} (${name})` : label
}
