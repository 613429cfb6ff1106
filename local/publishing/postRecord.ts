import type { Post } from '../../shared/posts/post.ts'
import { changedFields } from '../../shared/posts/postChanges.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { type IsWanted, patchRecord } from '../documents/records.ts'
import { decode } from '../documents/values.ts'
import type { Write } from '../documents/writes.ts'

/** Looks at a stored post's time. */
export const isTimedWithin =
  (from: Date, to: Date): IsWanted =>
  (_, { scheduledAt }) => {
    const at = scheduledAt ? timestampMs(decode(scheduledAt)) : 0
    return at >= from.getTime() && at <= to.getTime()
  }

/** Writes what differs between the two; what somebody has saved meanwhile stays. */
export const changePost = (path: string, before: Post, after: Partial<Post>): Write =>
  patchRecord(path, changedFields(before, { ...before, ...after }))
