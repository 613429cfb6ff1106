/*
 * Checks a proposed post in two steps and joins the results. Obstacles are collected by channel
 * first. The channels without one then go through the schedule check, with the planned time read
 * in the workspace's time zone.
 */
import { isPublishPlatform } from '../../../../../shared/channels/channelSpecs.ts'
import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { mediaForValidation } from '../../../../../shared/media/media.ts'
import { findPublishingObstacles } from '../../../../../shared/posts/findPublishingObstacles.ts'
import { findScheduleProblems } from '../../../../../shared/posts/findScheduleProblems.ts'
import { newTarget } from '../../../../../shared/posts/post.ts'
import { type Workspace, zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import type { Channel } from '../../../data/channels/channels.ts'
import type { MediaById } from '../../../data/media/media.ts'
import { parseLocalInput } from '../../../utils/time.ts'

interface ItemContext {
  workspace: Workspace | null
  channels: Record<string, Channel>
  mediaById: MediaById
  locale: string
}

/** The reasons why a proposed post would become a draft, or be published without some of its channels. */
export function listItemWarnings(
  { text, hashtags, mediaIds, channelIds, date, time }: PlanItem,
  { workspace, channels, mediaById, locale }: ItemContext,
): string[] {
  const media = mediaIds.flatMap((id) => mediaById[id] ?? [])
  // Channels that are unknown or can't be published to get no target, so neither check sees them
  // as one.
  const targets = channelIds.flatMap((id) => {
    const platform = channels[id]?.platform
    return isPublishPlatform(platform) ? [[id, newTarget({ platform }, { media, hashtags })] as const] : []
  })
  const post = {
    baseText: text,
    mediaIds,
    targets: Object.fromEntries(targets),
    mediaById: Object.fromEntries(media.map((one) => [one.id, mediaForValidation(one)])),
    channels,
  }
  const unpublishable = findPublishingObstacles(post, locale)
  // With an obstacle for `ig` but none for `fb`, only `fb` is checked here, so the reason for `ig`
  // comes from the obstacles alone.
  const problems = findScheduleProblems(
    { ...post, targets: Object.fromEntries(targets.filter(([id]) => !unpublishable[id])) },
    {
      lang: locale,
      at: parseLocalInput(`${date}T${time}`, zoneOf(workspace)),
      now: Date.now(),
      isSuspended: workspace?.suspended === true,
    },
  )
  // The set drops repeated texts and keeps the order, with schedule problems before obstacles.
  return [...new Set([...problems, ...Object.values(unpublishable)])]
}
