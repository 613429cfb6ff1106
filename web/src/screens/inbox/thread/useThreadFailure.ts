import { useEffect, useEffectEvent, useRef } from 'react'
import { type Conversation, participantName } from '../../../../../shared/inbox/conversation.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { threadPath } from '../../../data/inbox/threadPath.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isQueued } from '../../../services/delivered.ts'
import { takeNotice } from '../../../services/notices.ts'

/**
 * What a member has last tried to do with a conversation, and why it did not work. Whoever has left by then is told
 * whom it concerns, and finds the reason here.
 */
export function useThreadFailure(wsId: string, conv: Conversation) {
  const { t } = useT()
  const path = threadPath({ wsId, conversationId: conv.id })
  const { error, fail } = useAttempt(undefined, { path, name: participantName(conv) })
  const forget = () => fail(undefined)

  const takeOver = useEffectEvent(() => {
    const missed = takeNotice(path)
    if (missed) fail(missed)
  })
  useEffect(() => takeOver(), [])

  // The record tells when something has worked since.
  const { status, assignedTo, tags, automation, automationPausedUntil } = conv
  const done = JSON.stringify([status, assignedTo, tags, automation, automationPausedUntil])
  const lastDone = useRef(done)
  const handleDone = useEffectEvent(forget)
  useEffect(() => {
    if (lastDone.current !== done) handleDone()
    lastDone.current = done
  }, [done])

  return {
    failure: error,
    /** `action` is what its button says. */
    fail: (reason: unknown, action: string) =>
      fail(isQueued(reason) ? reason : `${action}: ${errorText(t, reason)}`),
    forget,
  }
}
