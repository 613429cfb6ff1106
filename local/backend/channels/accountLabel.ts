import type { Channel } from '../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../shared/channels/channelSpecs.ts'

/** "Facebook (Salong Saga)": one business often has the same name everywhere. */
export function accountLabel({ platform, name }: Pick<Channel, 'platform' | 'name'>): string {
  const label = channelLabel(platform)
  return name && name !== label ? `${label} (${name})` : label
}
