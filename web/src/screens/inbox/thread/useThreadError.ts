import { useEffect, useEffectEvent, useRef } from 'react'
import { type Conversation, participantName } from '../../../../../shared/inbox/conversation.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { threadPath } from '../../../data/inbox/threadPath.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { takeNotice } from '../../../services/notices.ts'
import { isQueued } from '../../../services/waitForDelivery.ts'

/**
 * The error of the last failed action in a conversation. If the member has left the conversation by then, a notice
 * shows the error.
 */
export function useThreadError(wsId: string, conv: Conversation) {
  const { t } = useT()
  const path = threadPath({ wsId, conversationId: conv.id })
  const { error, fail } = useAttempt(undefined, { path, name: participantName(conv), isTakenByPage: true })
  const clearError = () => fail(undefined)

  const showMissedError = useEffectEvent(() => {
    const missed = takeNotice(path)
    if (missed) fail(missed)
  })
  useEffect(() => showMissedError(), [])

  // When the conversation's state changes, a later action has probably worked, so the error is outdated.
  const { status, assignedTo, tags, automation, automationPausedUntil } = conv
  const recordState = JSON.stringify([status, assignedTo, tags, automation, automationPausedUntil])
  const lastRecordState = useRef(recordState)
  const clearOutdatedError = useEffectEvent(clearError)
  useEffect(() => {
    if (lastRecordState.current !== recordState) clearOutdatedError()
    lastRecordState.current = recordState
  }, [recordState])

  return {
    failure: error,
    fail: (reason: unknown, action: string) =>
      fail(isQueued(reason) ? reason : `${action}: ${errorText(t, reason)}`),
    clearError,
  }
}
