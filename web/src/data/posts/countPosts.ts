/*
 * Counts posts for questions such as how many would be affected by a change. Both functions read
 * the matching posts in full and count on the device, because part of each condition is checked in
 * code.
 */
import { type Query, query, where } from 'firebase/firestore'
import { normalizePost } from '../../../../shared/posts/normalizePost.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { readList } from '../../services/readList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/** Includes published evergreen posts, because they may be published again. */
export async function countPublishablePosts(wsId: string, matches: (post: Post) => boolean): Promise<number> {
  const posts = wsCollection(wsId, 'posts')
  const found = await Promise.all([
    read(query(posts, where('status', 'in', ['draft', 'scheduled', 'failed', 'partial']))),
    read(query(posts, where('evergreen.on', '==', true))),
  ])
  // An evergreen draft is found by both queries, so ids are counted instead of results: p1 and p2
  // from one, p2 and p3 from the other, make 3.
  return new Set(found.flat().flatMap((post) => (matches(post) ? post.id : []))).size
}

export async function countPublishedPostsWithFlow(wsId: string, flowId: string): Promise<number> {
  const posts = wsCollection(wsId, 'posts')
  const found = await read(query(posts, where('automation.flowId', '==', flowId)))
  // Posts that reached only some of their channels count as well.
  return found.filter(({ status }) => status === 'published' || status === 'partial').length
}

const read = (posts: Query) => readList(posts, normalizePost)
