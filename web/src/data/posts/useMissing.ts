import { useMemo } from 'react'
import { type Missing, mediaIdsOf, missingFrom } from '../../../../shared/posts/missing.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { useFlows } from '../flows/flows.ts'
import { useAttachedMedia } from '../media/media.ts'

/** Tells of each post what has been deleted that it names, as far as that is certain. */
export function useMissing(wsId: string, posts: readonly Post[]): (post: Post) => Missing | undefined {
  const waiting = useMemo(
    () => posts.filter(({ status }) => status === 'draft' || status === 'scheduled'),
    [posts],
  )
  const ids = useMemo(() => [...new Set(waiting.flatMap(mediaIdsOf))], [waiting])
  const media = useAttachedMedia(ids.length > 0 ? wsId : '', ids)
  const flows = useFlows(waiting.some(({ automation }) => automation) ? wsId : null)
  const areFlowsKnown = !flows.loading && !flows.error && !flows.timedOut
  return (post) =>
    missingFrom(post, {
      media: media.isGone,
      flow: (flowId) => areFlowsKnown && !flows.items.some(({ id }) => id === flowId),
    })
}
