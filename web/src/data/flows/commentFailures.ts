import { limit, orderBy, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  type CommentFailure,
  normalizeCommentFailure,
  RESEND_WINDOW_MS,
  resendBlockReason,
} from '../../../../shared/flows/commentFailure.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { combineListStates } from '../../services/listState.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { useChannels } from '../channels/channels.ts'
import { useFlows } from './flows.ts'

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

export function useResendableFailures(wsId: string, now: number) {
  const flows = useFlows(wsId)
  const channels = useChannels(wsId)
  const live = useLiveList<CommentFailure>(
    `${wsId}|${now}`,
    () => {
      const failures = wsCollection(wsId, 'commentFailures')
      const recent = where('firstFailedAt', '>=', new Date(now - RESEND_WINDOW_MS))
      return query(failures, recent, orderBy('firstFailedAt', 'desc'), limit(FAILURE_LIST_LIMIT))
    },
    { label: '[commentFailures] stopped listener', toItem: normalizeCommentFailure },
  )
  const answers = live.items.filter((failure) => {
    const flow = flows.items.find(({ id }) => id === failure.flowId)
    const channel = channels.items.find(({ id }) => id === failure.channelId)
    return failure.status === 'failed' && resendBlockReason(failure, flow, channel, now) === null
  })
  return { answers, ...combineListStates(live, flows, channels) }
}

const failureTime = ({ firstFailedAt }: CommentFailure) => timestampMs(firstFailedAt)
