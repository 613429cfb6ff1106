/*
 * Collects the reasons why a post can't go out, as one text per channel. The post is first loaded
 * together with its channels, media and TikTok creator data, then checked by the shared validation
 * rules, and finally each target's account is checked for an obstacle.
 */
import { type Channel, publishObstacle } from '../../shared/channels/channelHealth.ts'
import type { Platform } from '../../shared/channels/channelSpecs.ts'
import { PLATFORM_NAMES } from '../../shared/channels/platform.ts'
import type { Post } from '../../shared/posts/post.ts'
import { validatePost } from '../../shared/posts/validatePost.ts'
import { simulateCreatorInfo } from '../platforms/behaviour.ts'
import type { PublishingServices } from '../services.ts'
import { loadMediaForValidation } from './publishedItem.ts'

/**
 * Returns the post's own fields plus lookup tables by id. `targets` is filled in when missing, so
 * callers can go through it without a check.
 */
export function loadPostForValidation(services: PublishingServices, workspace: string, post: Post) {
  const { records } = services
  const targets = post.targets ?? {}
  const channels = records.listIn(workspace, 'channels')
  const tiktok = channels.filter(({ platform }) => platform === 'tiktok')
  return {
    ...post,
    targets,
    channels: Object.fromEntries(channels.map((channel) => [channel.id, channel])),
    mediaById: loadMediaForValidation(services, workspace, post),
    creators: Object.fromEntries(tiktok.map((channel) => [channel.id, simulateCreatorInfo(channel)])),
  }
}

/** Why channels can't publish the post, by channel id. Channels without a problem are left out. */
export function findPostProblems(
  services: PublishingServices,
  workspace: string,
  post: Post,
): Record<string, string> {
  const loadedPost = loadPostForValidation(services, workspace, post)
  // When an id occurs twice, `Object.fromEntries` keeps the last entry. The account problems
  // therefore come second: they replace a channel's validation errors instead of being joined to
  // them.
  return Object.fromEntries([
    ...validatePost(loadedPost).map(({ channelId, errors }) => [channelId, errors.join(' ')]),
    ...Object.keys(loadedPost.targets).flatMap((id) => {
      // The ids are keys of `targets`, so one may have no channel record. `undefined` is then
      // passed on as the channel.
      const problem = findAccountProblem(loadedPost.channels[id])
      return problem ? [[id, problem]] : []
    }),
  ])
}

export function findAccountProblem(channel: Channel | undefined): string | null {
  const obstacle = publishObstacle(channel)
  // This case comes before the name lookup, because its text needs no platform.
  if (obstacle === 'gone') return 'This account is no longer connected. Connect it again under Channels.'
  if (!obstacle) return null
  const name = PLATFORM_NAMES[channel?.platform as Platform]
  return `${name} no longer lets Brindlemark post to this account. Press Reconnect under Channels, then Retry here.`
}
