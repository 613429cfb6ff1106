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

/** Reads records for the agent. Each function notes its tool, which the chat shows under the answer. */

/**
 * All recent posts and drafts, the earliest first. To include older ones, pass `isWanted`, which filters the stored
 * fields.
 */
export function postsOf(task: Task, isWanted?: IsWanted): Post[] {
  const posts = [...task.services.records.newestIn(task.path, 'posts', isWanted), ...task.drafts]
  task.use('list_calendar', `(${posts.length})`)
  return posts.sort((a, b) => timestampMs(a.scheduledAt) - timestampMs(b.scheduledAt))
}

/** Planned posts whose time has not passed. */
export const comingPosts = (task: Task, posts: Post[]): Post[] =>
  posts.filter((post) => isPlanned(post) && timestampMs(post.scheduledAt) >= task.now.getTime())

/** Whether the post is scheduled or has been published, even if that failed. */
export const isPlanned = ({ status, scheduledAt }: Post): boolean =>
  status !== 'draft' && status !== 'cancelled' && timestampMs(scheduledAt) > 0

export function channelsOf(task: Task): Channel[] {
  const channels = channelsIn(task.services.records, task.path)
  task.use('list_channels', `(${channels.length})`)
  return channels
}

/** Accounts of one business often share a name, so the platform is added. */
export const accountName = ({ name, platform }: Channel): string => `${name} (${channelLabel(platform)})`

export function brandOf(task: Task) {
  task.use('get_brand')
  return brandIn(task.services.records, task.path)
}

export function likedPosts(task: Task): ChannelPost[] {
  task.use('analytics_summary')
  channelsOf(task)
  return likedPostsIn(task.services.records, task.path)
}
