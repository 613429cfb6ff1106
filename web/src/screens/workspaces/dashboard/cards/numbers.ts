import type { DayMap } from '../../../../../../shared/channels/analytics.ts'
import { DAY_MS } from '../../../../../../shared/durations.ts'
import type { Conversation } from '../../../../../../shared/inbox/conversation.ts'
import type { Post } from '../../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'

export const getFailureCutoff = (now: number): number => now - 14 * DAY_MS

export const recentFailures = (posts: Post[], now: number): Post[] =>
  posts.filter(({ scheduledAt, updatedAt }) => timestampMs(scheduledAt ?? updatedAt) >= getFailureCutoff(now))

export const isUnread = ({ unread = 0 }: Conversation): boolean => unread > 0

export function computeFollowerChange(days: DayMap = {}, since: string) {
  const known = Object.keys(days)
    .filter((day) => day >= since)
    .sort()
  const newest = days[known.at(-1) ?? '']
  if (newest === undefined) return undefined
  const oldest = days[known[0] ?? ''] ?? newest
  return { newest, change: known.length > 1 ? newest - oldest : undefined }
}
