import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../shared/channels/channelSpecs.ts'
import type { ChannelPost } from '../../../../shared/channels/channelTotals.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { brandIn } from '../../../brandRecord.ts'
import type { IsWanted } from '../../../documents/records.ts'
import { channelsIn } from '../channels.ts'
import { likedPostsIn } from '../topPost.ts'
import type { Task } from './task.ts'

/** What the agent reads. Each use is told to people. */

/** Posts and drafts, the earliest first. Whoever looks for older ones says how to know them as they are stored. */
export function postsOf(task: Task, isWanted?: IsWanted): Post[] {
  const posts = [...task.services.records.newestIn(task.path, 'posts', isWanted), ...task.drafts]
  task.use('list_calendar', `(${posts.length})`)
  return posts.sort((a, b) => timestampMs(a.scheduledAt) - timestampMs(b.scheduledAt))
}

/** Those that are still to come. */
export const comingPosts = (task: Task, posts: Post[]): Post[] =>
  posts.filter((post) => isPlanned(post) && timestampMs(post.scheduledAt) >= task.now.getTime())

/** Whether the post has gone out or will, as far as anybody knows. */
export const isPlanned = ({ status, scheduledAt }: Post): boolean =>
  status !== 'draft' && status !== 'cancelled' && timestampMs(scheduledAt) > 0

export function channelsOf(task: Task): Channel[] {
  const channels = channelsIn(task.services.records, task.path)
  task.use('list_channels', `(${channels.length})`)
  return channels
}

/** One business often has the same name everywhere. */
export const accountName = ({ name, platform }: Channel): string => `${name} (${channelLabel(platform)})`

export function brandOf(task: Task) {
  task.use('get_brand')
  return brandIn(task.services.records, task.path)
}

/** The last month's posts that people liked most. */
export function likedPosts(task: Task): ChannelPost[] {
  task.use('analytics_summary')
  channelsOf(task)
  return likedPostsIn(task.services.records, task.path)
}
