import type { Channel } from '../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../shared/channels/channelSpecs.ts'

/** Adds the platform, as in "Facebook (Salong Saga)", because a business often has the same name on every platform. */
export function formatChannelName({ platform, name }: Pick<Channel, 'platform' | 'name'>): string {
  const label = channelLabel(platform)
  return name && name !== label ? `${label} (${name})` : label
}
