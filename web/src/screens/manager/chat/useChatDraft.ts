import { useEffect, useEffectEvent } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import { type Draft, NO_DRAFT, removeArrivedText, textAfter } from './pendingMessages.ts'

/**
 * A message to send. `attemptId` is set if sending the same text has failed before. The server then recognises the
 * retry.
 */
export interface UnsentMessage {
  text: string
  attemptId?: string
}

/**
 * The draft of a message, stored locally under a key. A message that could not be sent returns to the draft, and is
 * removed again if it appears in `messages` after all.
 */
export function useChatDraft(name: string, messages: readonly ManagerMessage[]) {
  const { fields, change, reset, forget } = useFormDraft<Draft>(name, NO_DRAFT)
  const { text: typed, tried } = fields
  const text = typed.trim()

  /** An empty draft is deleted. */
  const write = (next: Draft) => (next.text ? change(next) : reset(fields))

  const takeOut = useEffectEvent(() => {
    const left = removeArrivedText(fields, messages)
    if (left !== fields) write(left)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(messages): a failed message may appear among them.
  // biome-ignore lint/correctness/useExhaustiveDependencies(tried): the message may have arrived before it returned to the draft.
  useEffect(() => takeOut(), [messages, tried])

  const words: UnsentMessage = tried?.text === text ? { text, attemptId: tried.id } : { text }

  return {
    typed,
    words,
    type: (next: string) => write({ text: next, tried }),
    /** Removes the sent text, and keeps the text that was typed after it. */
    clear: (said = text) => write({ text: textAfter(said, typed), tried: undefined }),
    forget,
  }
}
