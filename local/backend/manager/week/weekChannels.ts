import {
  type Channel,
  isGone,
  isOwnProfilePlatform,
  normalizeChannel,
} from '../../../../shared/channels/channelHealth.ts'
import { isPublishPlatform } from '../../../../shared/channels/channelSpecs.ts'
import { accountProblem } from '../../../publishing/postProblems.ts'
import type { RecordServices } from '../../../services.ts'

/** They want a video or a board, which no plan can bring along. */
const LEFT_OUT = ['tiktok', 'youtube', 'pinterest']

/** The accounts that take a plain post. */
export function weekChannels({ records }: RecordServices, workspace: string): Channel[] {
  const channels = records
    .list(`${workspace}/channels`)
    .map((stored) => normalizeChannel(stored, stored.id))
    .filter((one) => isPublishPlatform(one.platform) && !LEFT_OUT.includes(one.platform) && !isGone(one))
  const working = preferred(channels, (channel) => accountProblem(channel) === null)
  // A person's own profile is theirs to choose.
  return preferred(working, (channel) => !isOwnProfilePlatform(channel))
}

/** Those that are suitable; all, when none is. */
export function preferred(channels: Channel[], isSuitable: (channel: Channel) => boolean): Channel[] {
  const suitable = channels.filter(isSuitable)
  return suitable.length > 0 ? suitable : channels
}
