import { normalizeRecentPost, type RecentPost } from '../../../../shared/flows/recentPost.ts'
import { itemsOf, recordOf, textOf } from '../../../../shared/stored.ts'
import { listRecentPosts } from './flowActions.ts'

/** Lists published posts whose comments auto-replies can answer. */
export async function fetchRecentPosts(wsId: string): Promise<RecentPost[]> {
  const answer = await listRecentPosts({ wsId })
  return itemsOf(recordOf(answer).posts, (post) => {
    const id = textOf(recordOf(post).id)
    return id ? normalizeRecentPost(post, id) : undefined
  })
}
