import { useMemo } from 'react'
import { publishObstacle } from '../../../../shared/channels/channelHealth.ts'
import {
  findMissingReference,
  type MissingReference,
  mediaIdsOf,
} from '../../../../shared/posts/findMissingReference.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { useChannels } from '../channels/channels.ts'
import { useFlows } from '../flows/flows.ts'
import { useAttachedMedia } from '../media/media.ts'

/**
 * At most this many media are read one by one. If the posts use more, the list of the library's newest media is read
 * first, and then only those that it lacks.
 */
const MAX_SINGLE_READS = 20

/**
 * Checks whether posts refer to something deleted, such as a picture, or to a paused auto-reply. A record that is
 * missing only from the cache does not count as deleted.
 */
export function useMissingReferences(wsId: string, posts: readonly Post[]) {
  const unpublished = useMemo(
    () => posts.filter(({ status }) => status === 'draft' || status === 'scheduled'),
    [posts],
  )
  const ids = useMemo(() => [...new Set(unpublished.flatMap(mediaIdsOf))], [unpublished])
  const media = useAttachedMedia(wsId, ids, { hasLibrary: ids.length > MAX_SINGLE_READS })
  const channels = useChannels(unpublished.length > 0 ? wsId : null)
  const flows = useFlows(posts.some(({ automation }) => automation) ? wsId : null)
  const flowOf = (flowId: string) => flows.items.find(({ id }) => id === flowId)
  const isFlowGone = (flowId: string) => !flows.loading && !flows.error && !flowOf(flowId)
  return {
    getMissingReference: (post: Post): MissingReference | undefined =>
      findMissingReference(post, {
        isAccountGone: (id) =>
          !channels.loading && !channels.error && publishObstacle(channels.byId[id]) === 'gone',
        isMediumGone: media.isGone,
        isFlowGone,
        isFlowPaused: (flowId) => flowOf(flowId)?.enabled === false,
      }),
    isFlowGone,
  }
}
