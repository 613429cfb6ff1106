import { useMemo } from 'react'
import { publishObstacle } from '../../../../shared/channels/channelHealth.ts'
import { type Missing, mediaIdsOf, missingFrom } from '../../../../shared/posts/missing.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { useChannels } from '../channels/channels.ts'
import { useFlows } from '../flows/flows.ts'
import { useAttachedMedia } from '../media/media.ts'

/** More media than these are looked up by way of the library. */
const FEW = 20

/** Tells of each post what it names and the workspace has no longer. Only the server can say that. */
export function useMissing(wsId: string, posts: readonly Post[]) {
  const waiting = useMemo(
    () => posts.filter(({ status }) => status === 'draft' || status === 'scheduled'),
    [posts],
  )
  const ids = useMemo(() => [...new Set(waiting.flatMap(mediaIdsOf))], [waiting])
  const media = useAttachedMedia(wsId, ids, { hasLibrary: ids.length > FEW })
  const channels = useChannels(waiting.length > 0 ? wsId : null)
  const flows = useFlows(posts.some(({ automation }) => automation) ? wsId : null)
  const flowOf = (flowId: string) => flows.items.find(({ id }) => id === flowId)
  const isFlowGone = (flowId: string) => flows.isCurrent && !flowOf(flowId)
  return {
    missingFrom: (post: Post): Missing | undefined =>
      missingFrom(post, {
        isAccountGone: (id) => channels.isCurrent && publishObstacle(channels.byId[id]) === 'gone',
        isMediumGone: media.isGone,
        isFlowGone,
        isFlowPaused: (flowId) => flowOf(flowId)?.enabled === false,
      }),
    isFlowGone,
  }
}
