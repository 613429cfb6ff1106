/*
 * Watches the posts of a workspace. `usePosts` turns its options into a key and a query, and hands
 * both to `useLiveQuery`. `postsQuery` picks one of three queries, in which a complete date range
 * goes before statuses.
 */
import { collection, limit, orderBy, type Query, query, Timestamp, where } from 'firebase/firestore'
import { db } from '../services/firebase.ts'
import { useLiveQuery } from '../services/useLiveQuery.ts'

export const POST_STATUSES = [
  'draft',
  'scheduled',
  'publishing',
  'published',
  'partial',
  'failed',
  'cancelled',
] as const

/**
 * Derived from the list, so the type and the values can't drift apart.
 */
export type PostStatus = (typeof POST_STATUSES)[number]

export interface Post {
  id: string
  status?: PostStatus
  baseText?: string
  scheduledAt?: unknown
  updatedAt?: unknown
}

interface PostsOptions {
  /** A range counts only with both ends, and then every status is in it. */
  from?: Date | null
  to?: Date | null
  statuses?: PostStatus[]
  max?: number
}

/** Posts of a period, else of some statuses, else the latest changed. */
export function usePosts(wsId: string | null | undefined, options: PostsOptions = {}) {
  const { from, to, statuses = [], max = 500 } = options
  // Dates enter as milliseconds, so equal dates in new objects give the same key. Drafts of "w1"
  // without a range give "w1|||draft|500".
  const key = wsId && [wsId, from?.getTime(), to?.getTime(), statuses.join(), max].join('|')
  return useLiveQuery<Post>(key || '', () => postsQuery(wsId as string, from, to, statuses, max), {
    failure: '[posts] listener',
  })
}

function postsQuery(
  wsId: string,
  from: Date | null | undefined,
  to: Date | null | undefined,
  statuses: PostStatus[],
  max: number,
): Query {
  const posts = collection(db, 'workspaces', wsId, 'posts')
  if (from && to) {
    const after = where('scheduledAt', '>=', Timestamp.fromDate(from))
    const before = where('scheduledAt', '<=', Timestamp.fromDate(to))
    // In ascending order, the limit cuts off the latest posts of the period.
    return query(posts, after, before, orderBy('scheduledAt'), limit(max))
  }
  if (statuses.length > 0) {
    // Firestore leaves out documents that lack the field they are ordered by. A post with
    // `scheduledAt: null` is still found, after all dated ones.
    return query(posts, where('status', 'in', statuses), orderBy('scheduledAt', 'desc'), limit(max))
  }
  return query(posts, orderBy('updatedAt', 'desc'), limit(max))
}
