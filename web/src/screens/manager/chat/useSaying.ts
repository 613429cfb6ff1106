import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import type { CardRef } from '../../../../../shared/manager/operations.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsShown } from '../../../components/hooks/useIsShown.ts'
import { dropCachedSuggestions } from '../../../data/manager/suggestions.ts'
import { newAttemptId } from '../../../data/manager/threads.ts'
import { i18nError, isLostConnection, mayBeDone } from '../../../i18n/errorText.ts'
import {
  ask,
  dropLost,
  dropSaid,
  giveBack,
  isAnsweredIn,
  keepSaid,
  readSaid,
  type Said,
  takeOut,
  threadOf,
} from './said.ts'
import type { ChatWords } from './useChatDraft.ts'

const TIME_TO_GO_MS = 2000

interface Place {
  wsId: string
  uid: string
  /** The thread that is shown; null for a new chat. */
  threadId: string | null
  messages: ManagerMessage[]
  /** Nothing can be said yet. */
  isWaiting: boolean
  onSay: (threadId: string) => void
}

interface Saying extends ChatWords {
  isTyped?: boolean
  about?: CardRef
}

/** Says one thing at a time to the agent, and follows it until the answer is there, also after a reload. */
export function useSaying({ wsId, uid, threadId, messages, isWaiting, onSay }: Place) {
  const home = `/w/${wsId}/manager`
  const { error, failure, fail, attempt } = useAttempt(undefined, { path: home })
  const isShown = useIsShown()
  const [said, setSaid] = useState<Said | undefined>(() => readSaid(uid, wsId)[0])
  const [isThinking, setIsThinking] = useState(said !== undefined)
  const isBusy = useRef(isThinking)
  const hearAnswer = useRef(() => {})

  // The message goes with what it tells of. The words are back in their field.
  const forget = useEffectEvent(() => fail(''))
  useEffect(() => {
    if (!isLostConnection(failure) || mayBeDone(failure)) return
    const listener = () => forget()
    window.addEventListener('online', listener)
    return () => window.removeEventListener('online', listener)
  }, [failure])

  // Only the answer to the call was lost: the thread shows what comes of it.
  const [askedId, setAskedId] = useState('')
  const hasArrived = failure.i18n === 'error.keptUnanswered' && messages.some(({ id }) => id === askedId)

  async function follow(next: Said): Promise<void> {
    isBusy.current = true
    setAskedId(next.message.attemptId)
    setIsThinking(true)
    setSaid(next)
    const isHeard = new Promise<void>((resolve) => {
      hearAnswer.current = resolve
    })
    try {
      // The list may have the answer long before the call ends, or where that is lost.
      await Promise.race([ask(next.message), isHeard])
      dropSaid(uid, next)
      dropCachedSuggestions(wsId)
    } catch (failure) {
      // Whoever has left and come back is told by the chat that they see now.
      if (!isShown() && window.location.pathname.startsWith(home)) return
      setSaid(undefined)
      giveBack(uid, next)
      // A page that is being loaded anew ends its calls first, and goes on with them afterwards.
      if (isShown()) setTimeout(() => dropLost(uid, next), TIME_TO_GO_MS)
      else dropLost(uid, next)
      if (!mayBeDone(failure as Error)) throw failure
      throw i18nError('error.keptUnanswered', 'The words are back in their field.')
    } finally {
      isBusy.current = false
      setIsThinking(false)
    }
  }

  /** Resolves to whether it was taken, and fails with it. */
  async function say({ text, isTyped = false, about, attemptId }: Saying): Promise<boolean> {
    if (!text || isWaiting || isBusy.current) return false
    fail('')
    const message = { wsId, threadId, text, about: about ?? null, attemptId: attemptId ?? newAttemptId(wsId) }
    const next = { message, isTyped }
    keepSaid(uid, next)
    onSay(threadOf(next))
    await follow(next)
    return true
  }

  const resume = useEffectEvent(async () => {
    for (const next of readSaid(uid, wsId)) {
      takeOut(uid, next)
      await attempt(() => follow(next))
    }
  })
  useEffect(() => void resume(), [])

  const isAnswered = said !== undefined && isAnsweredIn(messages, said)
  useEffect(() => {
    if (isAnswered) hearAnswer.current()
  }, [isAnswered])

  if (said && !said.hasArrived && messages.some(({ id }) => id === said.message.attemptId)) {
    setSaid({ ...said, hasArrived: true })
  }

  return { said, isThinking, error: hasArrived ? '' : error, fail, attempt, say }
}
