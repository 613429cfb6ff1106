import { normalizeBrand } from '../../../../shared/brand/brand.ts'
import type { StatsInsights } from '../../../../shared/channels/analytics.ts'
import { type Channel, normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { type ChannelPost, topPostsAcross } from '../../../../shared/channels/channelTotals.ts'
import type { Idea } from '../../../../shared/manager/idea.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { postsIn } from '../../../publishing/postRecord.ts'
import { isGone } from '../../channels/calledChannel.ts'
import { latestNumbers } from '../latestNumbers.ts'
import { waitingIdeas } from '../waitingIdeas.ts'
import type { Task } from './task.ts'

/** What the agent reads. Each use is told to people. */

/** All posts and drafts, the earliest first. */
export function postsOf(task: Task): Post[] {
  task.use('list_calendar')
  return postsIn(task.services.records, task.path).sort(
    (a, b) => timestampMs(a.scheduledAt) - timestampMs(b.scheduledAt),
  )
}

/** Whether the post has gone out or will, as far as anybody knows. */
export const isPlanned = ({ status, scheduledAt }: Post): boolean =>
  status !== 'draft' && status !== 'cancelled' && timestampMs(scheduledAt) > 0

/** Every account that the workspace has, also those that need something. */
export function channelsOf(task: Task): Channel[] {
  task.use('list_channels')
  return task.services.records
    .list(`${task.path}/channels`)
    .map((stored) => normalizeChannel(stored, stored.id))
    .filter((channel) => !isGone(channel))
}

export function openIdeas(task: Task): Idea[] {
  task.use('list_ideas')
  return waitingIdeas(task.services.records, task.path)
}

export function brandOf(task: Task) {
  task.use('get_brand')
  return normalizeBrand(task.services.records.get(`${task.path}/brand/profile`))
}

interface Numbers {
  /** The last month's posts that people liked most. */
  top: ChannelPost[]
  times: StatsInsights[]
}

/** What the channels' newest numbers tell. */
export function numbersOf(task: Task, channels: Channel[]): Numbers {
  task.use('analytics_summary')
  const { records } = task.services
  const rows = channels.map((channel) => {
    const month = latestNumbers(records, task.path, channel.id).periods?.d30
    const { id: channelId, platform, name = '' } = channel
    return { channelId, platform, name, top: month?.top ?? [], times: month?.times }
  })
  return { top: topPostsAcross(rows), times: rows.flatMap(({ times }) => times ?? []) }
}
