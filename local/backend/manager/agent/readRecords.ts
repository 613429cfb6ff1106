import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../shared/channels/channelSpecs.ts'
import type { ChannelPost } from '../../../../shared/channels/channelTotals.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { loadBrand } from '../../../brandRecord.ts'
import type { DocumentFilter } from '../../../documents/records.ts'
import { listChannels } from '../channels.ts'
import { listTopPosts } from '../topPost.ts'
import type { Task } from './task.ts'

/**
 * Returns the newest posts that match `isWanted`, up to the limit of `newestIn`. Adds all of `task.drafts`, which are
 * not stored yet.
 */
export function readPosts(task: Task, isWanted?: DocumentFilter): Post[] {
  const posts = [...task.services.records.newestIn(task.path, 'posts', isWanted), ...task.drafts]
  task.logTool('list_calendar', `(${posts.length})`)
  return posts.sort((a, b) => timestampMs(a.scheduledAt) - timestampMs(b.scheduledAt))
}

export const listUpcomingPosts = (task: Task, posts: Post[]): Post[] =>
  posts.filter((post) => isPlanned(post) && timestampMs(post.scheduledAt) >= task.now.getTime())

/** Published and failed posts count too. */
export const isPlanned = ({ status, scheduledAt }: Post): boolean =>
  status !== 'draft' && status !== 'cancelled' && timestampMs(scheduledAt) > 0

export function readChannels(task: Task): Channel[] {
  const channels = listChannels(task.services.records, task.path)
  task.logTool('list_channels', `(${channels.length})`)
  return channels
}

/** Accounts of one business often share a name, so the platform is added. */
export const formatAccountName = ({ name, platform }: Channel): string =>
  `${name} (${channelLabel(platform)})`

export function readBrand(task: Task) {
  task.logTool('get_brand')
  return loadBrand(task.services.records, task.path)
}

export function readLikedPosts(task: Task): ChannelPost[] {
  task.logTool('analytics_summary')
  readChannels(task)
  return listTopPosts(task.services.records, task.path)
}
