import { type Channel, isGone, isOwnProfilePlatform } from '../../../shared/channels/channelHealth.ts'
import { leftOut as leftOutOf } from '../../../shared/posts/leftOut.ts'
import { specOf } from '../../../shared/posts/targets.ts'
import type { Records } from '../../documents/records.ts'
import { languageOf } from '../../language.ts'
import { accountProblem, checkedPost } from '../../publishing/postProblems.ts'
import type { PublishingServices, RecordServices } from '../../services.ts'
import { newPost } from './newPost.ts'

/** Every account that the workspace has, also those that need something. */
export const channelsIn = (records: Records, workspace: string): Channel[] =>
  records.listIn(workspace, 'channels').filter((channel) => !isGone(channel))

/** The accounts that take a plain post. Others want a video or a board, which no plan can bring along. */
export function weekChannels({ records }: RecordServices, workspace: string): Channel[] {
  const channels = channelsIn(records, workspace).filter(({ platform }) => {
    const spec = specOf(platform)
    return spec?.image && !spec.requiresBoard
  })
  const working = preferred(channels, (channel) => accountProblem(channel) === null)
  // A person's own profile is theirs to choose.
  return preferred(working, (channel) => !isOwnProfilePlatform(channel))
}

/** Those that are suitable; all, when none is. */
export function preferred(channels: Channel[], isSuitable: (channel: Channel) => boolean): Channel[] {
  const suitable = channels.filter(isSuitable)
  return suitable.length > 0 ? suitable : channels
}

interface Content {
  text: string
  hashtags?: string[]
  mediaIds: string[]
}

/** The accounts that take a post as it is, and why the others are left out; all, when none does. */
export function fittingChannels(
  services: PublishingServices,
  workspace: string,
  content: Content,
  channelIds: string[],
  lang = languageOf(services.records, workspace),
): { channelIds: string[]; leftOut: string[] } {
  const { post } = newPost(services, workspace, { ...content, channelIds, uid: '', source: '' })
  const leftOut = leftOutOf(checkedPost(services, workspace, post), lang)
  return {
    channelIds: channelIds.filter((id) => !leftOut[id]),
    leftOut: [...new Set(Object.values(leftOut))],
  }
}
