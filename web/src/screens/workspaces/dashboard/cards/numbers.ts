/*
 * Small calculations for the dashboard cards, without hooks or state: the current time is passed
 * in, so equal input gives equal results.
 */
import type { AnalyticsSnapshot } from '../../../../../../shared/channels/analytics.ts'
import { DAY_MS } from '../../../../../../shared/durations.ts'
import type { Conversation } from '../../../../../../shared/inbox/conversation.ts'
import type { Post } from '../../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'

export const getFailureCutoff = (now: number): number => now - 14 * DAY_MS

/**
 * A scheduled time takes precedence, so editing an old failed post doesn't make it recent again.
 * The cutoff itself still counts.
 */
export const recentFailures = (posts: Post[], now: number): Post[] =>
  posts.filter(({ scheduledAt, updatedAt }) => timestampMs(scheduledAt ?? updatedAt) >= getFailureCutoff(now))

export const isUnread = ({ unread = 0 }: Conversation): boolean => unread > 0

/** `snapshots` begins with the newest. Undefined if none has a number of followers. */
export function computeFollowerChange(snapshots: Pick<AnalyticsSnapshot, 'followers'>[] = []) {
  // `?? []` makes `flatMap` drop missing counts but keep 0. The change spans the whole list: 1250,
  // 1230, 1200 gives 1250 - 1200 = 50.
  const [newest, ...earlier] = snapshots.flatMap(({ followers }) => followers ?? [])
  if (newest === undefined) return undefined
  const oldest = earlier.at(-1)
  return { newest, change: oldest === undefined ? undefined : newest - oldest }
}
