import { isPublishPlatform } from '../../../../../shared/channels/channelSpecs.ts'
import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { newTarget } from '../../../../../shared/posts/post.ts'
import { validatePost } from '../../../../../shared/posts/validatePost.ts'
import type { Channel } from '../../../data/channels/channels.ts'
import type { MediaById } from '../../../data/media/media.ts'

/** Why a proposed post would stay a draft as it is, each reason once. */
export function itemProblems(item: PlanItem, channels: Channel[], mediaById: MediaById): string[] {
  const { text, hashtags, mediaIds, channelIds } = item
  const media = mediaIds.flatMap((id) => mediaById[id] ?? [])
  const targets = channels.flatMap(({ id, platform }) =>
    channelIds.includes(id) && isPublishPlatform(platform)
      ? [[id, newTarget({ platform }, { media, hashtags })] as const]
      : [],
  )
  const found = validatePost({
    baseText: text,
    mediaIds,
    targets: Object.fromEntries(targets),
    mediaById,
    channels: Object.fromEntries(channels.map((channel) => [channel.id, channel])),
  })
  return [...new Set(found.flatMap(({ errors }) => errors))]
}
