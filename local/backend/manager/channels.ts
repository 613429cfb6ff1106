import { type Channel, isGone, isOwnProfilePlatform } from '../../../shared/channels/channelHealth.ts'
import { leftOut as leftOutOf } from '../../../shared/posts/leftOut.ts'
import { specOf } from '../../../shared/posts/targets.ts'
import type { Records } from '../../documents/records.ts'
import { languageOf } from '../../language.ts'
import { accountProblem, checkedPost } from '../../publishing/postProblems.ts'
import type { PublishingServices, RecordServices } from '../../services.ts'
import { newPost } from './newPost.ts'

/** All connected accounts, including those with a problem. */
export const channelsIn = (records: Records, workspace: string): Channel[] =>
  records.listIn(workspace, 'channels').filter((channel) => !isGone(channel))

/**
 * The accounts for ordinary posts. Platforms that need a video or a board are left out, because a plan can't supply
 * those.
 */
export function weekChannels({ records }: RecordServices, workspace: string): Channel[] {
  const channels = channelsIn(records, workspace).filter(({ platform }) => {
    const spec = specOf(platform)
    return spec?.image && !spec.requiresBoard
  })
  const working = preferred(channels, (channel) => accountProblem(channel) === null)
  // Posts go to a member's personal profile only if there is no other account.
  return preferred(working, (channel) => !isOwnProfilePlatform(channel))
}

/** The suitable channels, or all channels if none is suitable. */
export function preferred(channels: Channel[], isSuitable: (channel: Channel) => boolean): Channel[] {
  const suitable = channels.filter(isSuitable)
  return suitable.length > 0 ? suitable : channels
}

interface Content {
  text: string
  hashtags?: string[]
  mediaIds: string[]
}

/**
 * The accounts that accept the post as it is, and the reasons why others are left out. Returns all accounts if none
 * accepts it.
 */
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
