/*
 * Provides a filter that finds posts by scheduled time and a builder for partial post updates.
 */
import type { Post } from '../../shared/posts/post.ts'
import { changedFields } from '../../shared/posts/postChanges.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { type DocumentFilter, patchRecord } from '../documents/records.ts'
import { decode } from '../documents/values.ts'
import type { Write } from '../documents/writes.ts'

/**
 * Both ends of the range are included. The filter gets raw stored fields, hence the `decode`.
 */
export const createScheduleFilter =
  (from: Date, to: Date): DocumentFilter =>
  (_, { scheduledAt }) => {
    // A post without a time counts as 0, the start of 1970, so ranges that begin later leave it
    // out.
    const at = scheduledAt ? timestampMs(decode(scheduledAt)) : 0
    return at >= from.getTime() && at <= to.getTime()
  }

/** Writes only the fields that differ, so that unknown fields of the record are kept. */
export const buildPostChange = (path: string, before: Post, after: Partial<Post>): Write =>
  patchRecord(path, changedFields(before, { ...before, ...after }))
