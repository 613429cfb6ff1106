import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import type { CardRef } from '../../../../../shared/manager/operations.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsMounted } from '../../../components/hooks/useIsMounted.ts'
import { dropCachedSuggestions } from '../../../data/manager/suggestions.ts'
import { newAttemptId } from '../../../data/manager/threads.ts'
import { i18nError, isLostConnection, mayHaveSucceeded } from '../../../i18n/errorText.ts'
import {
  dropFailedMessage,
  dropPendingMessage,
  hasAnswer,
  type PendingMessage,
  readPendingMessages,
  removeFromDraft,
  returnToDraft,
  sendMessage,
  storePendingMessage,
  threadIdOf,
} from './pendingMessages.ts'
import type { UnsentMessage } from './useChatDraft.ts'

const RELOAD_GRACE_MS = 2000

interface SendMessageOptions {
  wsId: string
  uid: string
  /** Null for a new chat. */
  threadId: string | null
  messages: ManagerMessage[]
  isChatLoading: boolean
  /** Called with the id of the message's chat, before the message is sent. */
  onSend: (threadId: string) => void
}

interface MessageOptions extends UnsentMessage {
  isTyped?: boolean
  about?: CardRef
}

/** Sends one message at a time to the agent and waits for the answer, even after a reload. */
export function useSendMessage({ wsId, uid, threadId, messages, isChatLoading, onSend }: SendMessageOptions) {
  const chatPath = `/w/${wsId}/manager`
  const { error, failure, fail, attempt } = useAttempt(undefined, { path: chatPath })
  const isMounted = useIsMounted()
  const [lastSent, setLastSent] = useState<PendingMessage | undefined>(
    () => readPendingMessages(uid, wsId)[0],
  )
  const [isThinking, setIsThinking] = useState(lastSent !== undefined)
  const isBusy = useRef(isThinking)
  const resolveAnswer = useRef(() => {})

  // Clears the "no connection" error once the device is online again.
  const clearError = useEffectEvent(() => fail(''))
  useEffect(() => {
    if (!isLostConnection(failure) || mayHaveSucceeded(failure)) return
    const listener = () => clearError()
    window.addEventListener('online', listener)
    return () => window.removeEventListener('online', listener)
  }, [failure])

  // If only the server's answer was lost, the message still appears in the chat. The error is then hidden.
  const [lastAttemptId, setLastAttemptId] = useState('')
  const hasArrivedAnyway =
    failure.i18n === 'error.keptUnanswered' && messages.some(({ id }) => id === lastAttemptId)

  async function sendAndWait(pending: PendingMessage): Promise<void> {
    isBusy.current = true
    setLastAttemptId(pending.message.attemptId)
    setIsThinking(true)
    setLastSent(pending)
    const answerShown = new Promise<void>((resolve) => {
      resolveAnswer.current = resolve
    })
    try {
      // The chat may show the agent's answer before the call ends.
      await Promise.race([sendMessage(pending.message), answerShown])
      dropPendingMessage(uid, pending)
      dropCachedSuggestions(wsId)
    } catch (failure) {
      // If the member has left the screen and returned, another instance of this hook waits for the same call, and
      // handles the failure.
      if (!isMounted() && window.location.pathname.startsWith(chatPath)) return
      setLastSent(undefined)
      returnToDraft(uid, pending)
      // A reload also aborts the call. The message stays stored for a moment, so that the reloaded page can send it
      // again.
      if (isMounted()) setTimeout(() => dropFailedMessage(uid, pending), RELOAD_GRACE_MS)
      else dropFailedMessage(uid, pending)
      if (!mayHaveSucceeded(failure as Error)) throw failure
      throw i18nError('error.keptUnanswered', 'The words are back in their field.')
    } finally {
      isBusy.current = false
      setIsThinking(false)
    }
  }

  /**
   * Resolves to false if there is no text, the chat is still loading or the agent is busy. Rejects if sending fails.
   */
  async function send({ text, isTyped = false, about, attemptId }: MessageOptions): Promise<boolean> {
    if (!text || isChatLoading || isBusy.current) return false
    fail('')
    const message = { wsId, threadId, text, about: about ?? null, attemptId: attemptId ?? newAttemptId(wsId) }
    const pending = { message, isTyped }
    storePendingMessage(uid, pending)
    onSend(threadIdOf(pending))
    await sendAndWait(pending)
    return true
  }

  // After a reload, sends the stored messages again. If the member only left the screen, the calls are still running,
  // and `sendMessage` returns them.
  const resume = useEffectEvent(async () => {
    for (const pending of readPendingMessages(uid, wsId)) {
      removeFromDraft(uid, pending)
      await attempt(() => sendAndWait(pending))
    }
  })
  useEffect(() => void resume(), [])

  const isAnswered = lastSent !== undefined && hasAnswer(messages, lastSent)
  useEffect(() => {
    if (isAnswered) resolveAnswer.current()
  }, [isAnswered])

  if (lastSent && !lastSent.hasArrived && messages.some(({ id }) => id === lastSent.message.attemptId)) {
    setLastSent({ ...lastSent, hasArrived: true })
  }

  return { lastSent, isThinking, error: hasArrivedAnyway ? '' : error, fail, attempt, send }
}
