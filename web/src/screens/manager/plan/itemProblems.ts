/*
 * Builds a post from a proposed item, the way `scheduleProblems` takes it, and returns the reasons
 * that gives for the planned time in the workspace's time zone. Media are looked up by id, and
 * those not found are left out.
 */
import { isPublishPlatform } from '../../../../../shared/channels/channelSpecs.ts'
import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { mediaForValidation } from '../../../../../shared/media/media.ts'
import { newTarget } from '../../../../../shared/posts/post.ts'
import { scheduleProblems } from '../../../../../shared/posts/scheduleProblems.ts'
import { type Workspace, zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import type { Channel } from '../../../data/channels/channels.ts'
import type { MediaById } from '../../../data/media/media.ts'
import { parseLocalInput } from '../../../utils/time.ts'

interface Surroundings {
  workspace: Workspace | null
  channels: Record<string, Channel>
  mediaById: MediaById
  locale: string
}

/** Why a proposed post would become a draft as it is, each reason once. */
export function itemProblems(
  { text, hashtags, mediaIds, channelIds, date, time }: PlanItem,
  { workspace, channels, mediaById, locale }: Surroundings,
): string[] {
  const media = mediaIds.flatMap((id) => mediaById[id] ?? [])
  // A channel that is unknown or on a platform without publishing gets no target. Ids become keys
  // below, so a repeated one counts once.
  const targets = channelIds.flatMap((id) => {
    const platform = channels[id]?.platform
    return isPublishPlatform(platform) ? [[id, newTarget({ platform }, { media, hashtags })] as const] : []
  })
  // `mediaIds` stays complete even if `mediaById` is not: of m1 and m2 with only m1 found, both
  // ids are passed but one entry.
  return scheduleProblems(
    {
      baseText: text,
      mediaIds,
      targets: Object.fromEntries(targets),
      mediaById: Object.fromEntries(media.map((one) => [one.id, mediaForValidation(one)])),
      channels,
    },
    {
      lang: locale,
      at: parseLocalInput(`${date}T${time}`, zoneOf(workspace)),
      now: Date.now(),
      isSuspended: workspace?.suspended === true,
    },
  )
}
