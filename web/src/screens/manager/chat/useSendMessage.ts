import { useState } from 'react'
import type { CardRef } from '../../../../../shared/manager/operations.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { dropCachedSuggestions } from '../../../data/manager/suggestions.ts'
import { managerChat } from '../../../data/manager/threads.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { createStore } from '../../../utils/createStore.ts'

interface SendMessageOptions {
  wsId: string
  /** Null for a new chat. */
  threadId: string | null
  /** The member's last message in this chat. */
  lastQuestionId: string | undefined
  isChatLoading: boolean
  /** Gets the id of the chat with the answer. */
  onAnswer: (threadId: string) => void
}

interface SentMessage {
  text: string
  threadId: string | null
  previousId: string | undefined
}

/** Sends one message at a time to the agent. */
export function useSendMessage(options: SendMessageOptions) {
  const { wsId, threadId, lastQuestionId, isChatLoading, onAnswer } = options
  const { error, fail, attempt } = useAttempt(undefined, { path: `/w/${wsId}/manager` })
  /** What the member is typing. A store, so that a key press does not render the whole chat again. */
  const [draft] = useState(() => createStore(''))
  const [sent, setSent] = useState<SentMessage>()
  const [isThinking, setIsThinking] = useState(false)

  /**
   * Resolves to false if there is no text, the chat is still loading or the agent is busy. Rejects if sending fails.
   */
  async function send(typed: string, about: CardRef | null = null): Promise<boolean> {
    const text = typed.trim()
    if (!text || isChatLoading || isThinking) return false
    const message = { text, threadId, previousId: lastQuestionId }
    fail('')
    draft.set('')
    setSent(message)
    setIsThinking(true)
    try {
      const answer = await runUninterrupted(() => managerChat({ wsId, threadId, text, about }))
      setSent({ ...message, threadId: answer.threadId })
      onAnswer(answer.threadId)
      dropCachedSuggestions(wsId)
      return true
    } catch (failure) {
      setSent(undefined)
      if (!about && !draft.get()) draft.set(text)
      throw failure
    } finally {
      setIsThinking(false)
    }
  }

  return { draft, sent, isThinking, error, fail, attempt, send }
}
