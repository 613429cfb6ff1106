import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import type { CardRef } from '../../../../../shared/manager/operations.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsMounted } from '../../../components/hooks/useIsMounted.ts'
import { dropCachedSuggestions } from '../../../data/manager/suggestions.ts'
import { newAttemptId } from '../../../data/manager/threads.ts'
import { i18nError, isLostConnection, mayBeDone } from '../../../i18n/errorText.ts'
import {
  dropFailedMessage,
  dropPendingMessage,
  hasAnswer,
  keepPendingMessage,
  type PendingMessage,
  readPendingMessages,
  removeFromDraft,
  returnToDraft,
  sendMessage,
  threadIdOf,
} from './pendingMessages.ts'
import type { UnsentMessage } from './useChatDraft.ts'

const TIME_TO_GO_MS = 2000

interface Place {
  wsId: string
  uid: string
  /** The chat that is shown. Null for a new chat. */
  threadId: string | null
  messages: ManagerMessage[]
  /** True while the chat is loading. Nothing can be sent then. */
  isWaiting: boolean
  /** Called with the id of the message's chat, before the message is sent. */
  onSay: (threadId: string) => void
}

interface Saying extends UnsentMessage {
  isTyped?: boolean
  about?: CardRef
}

/** Sends one message at a time to the agent and waits for the answer, even after a reload. */
export function useSendMessage({ wsId, uid, threadId, messages, isWaiting, onSay }: Place) {
  const home = `/w/${wsId}/manager`
  const { error, failure, fail, attempt } = useAttempt(undefined, { path: home })
  const isShown = useIsMounted()
  const [said, setSaid] = useState<PendingMessage | undefined>(() => readPendingMessages(uid, wsId)[0])
  const [isThinking, setIsThinking] = useState(said !== undefined)
  const isBusy = useRef(isThinking)
  const resolveAnswer = useRef(() => {})

  // Clears the "no connection" error once the device is online again. The text is back in the draft.
  const forget = useEffectEvent(() => fail(''))
  useEffect(() => {
    if (!isLostConnection(failure) || mayBeDone(failure)) return
    const listener = () => forget()
    window.addEventListener('online', listener)
    return () => window.removeEventListener('online', listener)
  }, [failure])

  // If only the answer to the call was lost, the message still appears in the chat. The error is then hidden.
  const [askedId, setAskedId] = useState('')
  const hasArrived = failure.i18n === 'error.keptUnanswered' && messages.some(({ id }) => id === askedId)

  async function follow(next: PendingMessage): Promise<void> {
    isBusy.current = true
    setAskedId(next.message.attemptId)
    setIsThinking(true)
    setSaid(next)
    const answerShown = new Promise<void>((resolve) => {
      resolveAnswer.current = resolve
    })
    try {
      // The chat may show the answer long before the call ends, or although the call has failed.
      await Promise.race([sendMessage(next.message), answerShown])
      dropPendingMessage(uid, next)
      dropCachedSuggestions(wsId)
    } catch (failure) {
      // If the member has left and returned, another instance of this hook waits for the same call, and handles the
      // failure.
      if (!isShown() && window.location.pathname.startsWith(home)) return
      setSaid(undefined)
      returnToDraft(uid, next)
      // A reload also aborts the call. The message stays stored for a moment, so that the reloaded page can send it
      // again.
      if (isShown()) setTimeout(() => dropFailedMessage(uid, next), TIME_TO_GO_MS)
      else dropFailedMessage(uid, next)
      if (!mayBeDone(failure as Error)) throw failure
      throw i18nError('error.keptUnanswered', 'The words are back in their field.')
    } finally {
      isBusy.current = false
      setIsThinking(false)
    }
  }

  /** Resolves to false if the chat is still loading or the agent is busy. Rejects if sending fails. */
  async function say({ text, isTyped = false, about, attemptId }: Saying): Promise<boolean> {
    if (!text || isWaiting || isBusy.current) return false
    fail('')
    const message = { wsId, threadId, text, about: about ?? null, attemptId: attemptId ?? newAttemptId(wsId) }
    const next = { message, isTyped }
    keepPendingMessage(uid, next)
    onSay(threadIdOf(next))
    await follow(next)
    return true
  }

  // After a reload, sends the stored messages again. If the member only left the screen, their calls are still running,
  // and `sendMessage` returns those.
  const resume = useEffectEvent(async () => {
    for (const next of readPendingMessages(uid, wsId)) {
      removeFromDraft(uid, next)
      await attempt(() => follow(next))
    }
  })
  useEffect(() => void resume(), [])

  const isAnswered = said !== undefined && hasAnswer(messages, said)
  useEffect(() => {
    if (isAnswered) resolveAnswer.current()
  }, [isAnswered])

  if (said && !said.hasArrived && messages.some(({ id }) => id === said.message.attemptId)) {
    setSaid({ ...said, hasArrived: true })
  }

  return { said, isThinking, error: hasArrived ? '' : error, fail, attempt, say }
}
