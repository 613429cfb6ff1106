import { collection, limit, orderBy, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import { type CommentFailure, normalizeCommentFailure } from '../../../../shared/flows/commentFailure.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { db } from '../../services/database.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

const FAILURE_LIST_LIMIT = 100

/** One automation's answers that did not go out; without it, all of the workspace's that are still being tried. */
export function useCommentFailures(wsId: string | null | undefined, flowId: string | null = null) {
  const live = useLiveQuery<CommentFailure>(
    wsId ? `${wsId}|${flowId ?? ''}` : '',
    () => {
      const failures = collection(db, 'workspaces', wsId as string, 'commentFailures')
      const which = flowId
        ? [where('flowId', '==', flowId), orderBy('firstFailedAt', 'desc')]
        : [where('status', '==', 'retrying')]
      return query(failures, ...which, limit(FAILURE_LIST_LIMIT))
    },
    { failure: '[commentFailures] listener', toItem: normalizeCommentFailure },
  )
  const items = useMemo(() => live.items.toSorted((a, b) => failedAt(b) - failedAt(a)), [live.items])
  return { ...live, items }
}

const failedAt = ({ firstFailedAt }: CommentFailure) => timestampMs(firstFailedAt)
