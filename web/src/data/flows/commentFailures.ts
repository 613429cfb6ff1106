import { limit, orderBy, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import { type CommentFailure, normalizeCommentFailure } from '../../../../shared/flows/commentFailure.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const FAILURE_LIST_LIMIT = 100

/**
 * Private answers to comments that could not be sent. With `flowId`, lists the answers of this auto-reply. Without it,
 * lists only answers that are still being retried, of any auto-reply.
 */
export function useCommentFailures(wsId: string | null | undefined, flowId: string | null = null) {
  const live = useLiveList<CommentFailure>(
    wsId ? `${wsId}|${flowId ?? ''}` : '',
    () => {
      const failures = wsCollection(wsId as string, 'commentFailures')
      const constraints = flowId
        ? [where('flowId', '==', flowId), orderBy('firstFailedAt', 'desc')]
        : [where('status', '==', 'retrying')]
      return query(failures, ...constraints, limit(FAILURE_LIST_LIMIT))
    },
    { label: '[commentFailures] listener', toItem: normalizeCommentFailure },
  )
  const items = useMemo(() => live.items.toSorted((a, b) => failureTime(b) - failureTime(a)), [live.items])
  return { ...live, items }
}

const failureTime = ({ firstFailedAt }: CommentFailure) => timestampMs(firstFailedAt)
