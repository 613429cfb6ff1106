import { type Channel, isDisconnected, isOwnProfilePlatform } from '../../../shared/channels/channelHealth.ts'
import { findPublishingObstacles } from '../../../shared/posts/findPublishingObstacles.ts'
import { specOf } from '../../../shared/posts/targets.ts'
import type { Records } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import { findAccountProblem, loadPostForValidation } from '../../publishing/postProblems.ts'
import type { PublishingServices, RecordServices } from '../../services.ts'
import { buildPost } from './buildPost.ts'

/** Leaves out disconnected channels, but not those with another problem, such as an expired sign-in. */
export const listChannels = (records: Records, workspace: string): Channel[] =>
  records.listIn(workspace, 'channels').filter((channel) => !isDisconnected(channel))

/** Leaves out platforms whose posts need a video, or a board as on Pinterest. */
export function listPostChannels({ records }: RecordServices, workspace: string): Channel[] {
  const channels = listChannels(records, workspace).filter(({ platform }) => {
    const spec = specOf(platform)
    return spec?.image && !spec.requiresBoard
  })
  const working = preferSuitable(channels, (channel) => findAccountProblem(channel) === null)
  // Other channels are preferred to a member's personal profile.
  return preferSuitable(working, (channel) => !isOwnProfilePlatform(channel))
}

export function preferSuitable(channels: Channel[], isSuitable: (channel: Channel) => boolean): Channel[] {
  const suitable = channels.filter(isSuitable)
  return suitable.length > 0 ? suitable : channels
}

interface Content {
  text: string
  hashtags?: string[]
  mediaIds: string[]
}

/**
 * Leaves out the channels that can't publish the post, unless that would be all of them. `leftOut` has the reasons,
 * such as "Instagram waits as a draft: it needs a picture."
 */
export function findFittingChannels(
  services: PublishingServices,
  workspace: string,
  content: Content,
  channelIds: string[],
  lang = mainLanguageOf(services.records, workspace),
): { channelIds: string[]; leftOut: string[] } {
  const { post } = buildPost(services, workspace, { ...content, channelIds, uid: '', source: '' })
  // Empty if no channel can publish the post.
  const leftOut = findPublishingObstacles(loadPostForValidation(services, workspace, post), lang)
  return {
    channelIds: channelIds.filter((id) => !leftOut[id]),
    leftOut: [...new Set(Object.values(leftOut))],
  }
}
