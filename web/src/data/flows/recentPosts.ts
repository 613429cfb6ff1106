/*
 * Requests a workspace's posts and converts the untyped answer into typed ones; a post without a
 * readable id gives undefined, since normalizeRecentPost needs the id.
 */
import { normalizeRecentPost, type RecentPost } from '../../../../shared/flows/recentPost.ts'
import { parseList, parseText, toRecord } from '../../../../shared/stored.ts'
import { listRecentPosts } from './flowActions.ts'

/** Lists the published posts under which auto-replies can answer comments. */
export async function fetchRecentPosts(wsId: string): Promise<RecentPost[]> {
  const answer = await listRecentPosts({ wsId })
  return parseList(toRecord(answer).posts, (post) => {
    const id = parseText(toRecord(post).id)
    return id ? normalizeRecentPost(post, id) : undefined
  })
}
