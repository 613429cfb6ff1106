import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import type { Post } from '../../../../shared/posts/post.ts'

let opened: Post | null = null

/** Opens a post in the composer, which shows the given version at once, while it loads the stored one. */
export function useOpenPost(wsId: string): (post: Post) => void {
  const navigate = useNavigate()
  return useCallback(
    (post) => {
      opened = post
      navigate(`/w/${wsId}/compose/${post.id}`)
    },
    [navigate, wsId],
  )
}

/**
 * The post that `useOpenPost` has just opened, or null. Returns each post only once, since it may be outdated later.
 */
export function takeOpenedPost(postId: string | undefined): Post | null {
  const post = opened?.id === postId ? opened : null
  opened = null
  return post
}
