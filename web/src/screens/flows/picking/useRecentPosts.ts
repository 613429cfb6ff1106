import { useEffect, useEffectEvent, useRef } from 'react'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import { fetchRecentPosts } from '../../../data/flows/recentPosts.ts'

export interface RecentPosts {
  wsId: string
  posts?: RecentPost[]
  error?: unknown
}

export interface RecentPostsCache {
  /** Stored by the parent, so that opening the list again does not load the posts again. */
  cache: RecentPosts | null
  setCache: (answer: RecentPosts) => void
}

export function useRecentPosts(wsId: string, { cache, setCache }: RecentPostsCache) {
  const cached = cache?.wsId === wsId ? cache : null
  const loadingWsId = useRef('')

  async function load() {
    loadingWsId.current = wsId
    const answer = await fetchRecentPosts(wsId).then(
      (posts) => ({ wsId, posts }),
      (error: unknown) => ({ wsId, error }),
    )
    // The member may have opened another workspace meanwhile.
    if (loadingWsId.current !== wsId) return
    loadingWsId.current = ''
    setCache(answer)
  }

  const needsLoading = wsId !== '' && !cached
  const loadOnce = useEffectEvent(() => {
    if (loadingWsId.current !== wsId) void load()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(wsId): another workspace has other posts.
  useEffect(() => {
    if (needsLoading) loadOnce()
  }, [needsLoading, wsId])

  return { ...cached, load }
}
