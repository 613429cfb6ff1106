import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import type { Post } from '../../../../shared/posts/post.ts'

let opened: Post | null = null

/** Opens a post that a list already shows: the composer paints it at once, and then reads the stored one. */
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

/** The post that was just opened from a list, once: whoever comes back later reads the stored one. */
export function takeOpened(postId: string | undefined): Post | null {
  const post = opened?.id === postId ? opened : null
  opened = null
  return post
}
