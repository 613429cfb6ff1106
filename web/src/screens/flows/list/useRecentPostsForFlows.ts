import { useEffect, useState } from 'react'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { fetchRecentPosts } from '../../../data/flows/recentPosts.ts'

const NONE: RecentPost[] = []

/** Loads all recent posts if an auto-reply is limited to chosen ones. Callers have to pick the chosen posts by id. */
export function useRecentPostsForFlows(wsId: string, flows: StoredFlow[]): RecentPost[] {
  const [posts, setPosts] = useState(NONE)
  const isNeeded = flows.some(({ trigger }) => Array.isArray(trigger.postIds))

  useEffect(() => {
    if (!isNeeded) return
    let isCurrent = true
    fetchRecentPosts(wsId).then(
      (answer) => isCurrent && setPosts(answer),
      (error) => console.warn('[flows] recent posts', error),
    )
    return () => {
      isCurrent = false
    }
  }, [wsId, isNeeded])

  return posts
}
