import { useEffect, useEffectEvent, useRef } from 'react'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import { fetchRecentPosts } from '../../../data/flows/recentPosts.ts'

/** What a workspace has published lately, or why it could not be fetched. */
export interface RecentPosts {
  wsId: string
  posts?: RecentPost[]
  error?: unknown
}

export interface RecentPostsCache {
  /** Belongs to the editor, so that a step back and forth does not fetch again. */
  cache: RecentPosts | null
  setCache: (answer: RecentPosts) => void
}

/** Fetches the posts once, and again when told to. */
export function useRecentPosts(wsId: string, { cache, setCache }: RecentPostsCache) {
  const known = cache?.wsId === wsId ? cache : null
  const asked = useRef('')

  async function load() {
    asked.current = wsId
    const answer = await fetchRecentPosts(wsId).then(
      (posts) => ({ wsId, posts }),
      (error: unknown) => ({ wsId, error }),
    )
    // By now another workspace may be the one that waits for its posts.
    if (asked.current !== wsId) return
    asked.current = ''
    setCache(answer)
  }

  const isMissing = wsId !== '' && !known
  const loadOnce = useEffectEvent(() => {
    if (asked.current !== wsId) void load()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(wsId): another workspace has other posts.
  useEffect(() => {
    if (isMissing) loadOnce()
  }, [isMissing, wsId])

  return { ...known, load }
}
