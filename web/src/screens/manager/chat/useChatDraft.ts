import { useEffect, useEffectEvent } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import { type Draft, EMPTY_DRAFT, removeArrivedText, removeSentText } from './pendingMessages.ts'

/** For a retry, `attemptId` is the id of the failed message. */
export interface UnsentMessage {
  text: string
  attemptId?: string
}

/**
 * The text of a failed message returns to the draft. If the message appears in `messages` after all, the server has
 * received it, and its text is removed from the draft.
 */
export function useChatDraft(draftKey: string, messages: readonly ManagerMessage[]) {
  const { fields, change, reset, forget } = useFormDraft<Draft>(draftKey, EMPTY_DRAFT)
  const { text: typedText, tried } = fields
  const text = typedText.trim()

  const store = (next: Draft) => (next.text ? change(next) : reset(fields))

  const removeArrived = useEffectEvent(() => {
    const remaining = removeArrivedText(fields, messages)
    if (remaining !== fields) store(remaining)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(messages): a failed message may appear among them.
  // biome-ignore lint/correctness/useExhaustiveDependencies(tried): the message may have arrived before it returned to the draft.
  useEffect(() => removeArrived(), [messages, tried])

  const message: UnsentMessage = tried?.text === text ? { text, attemptId: tried.id } : { text }

  return {
    typedText,
    message,
    setText: (next: string) => store({ text: next, tried }),
    /** Text that was typed after the sent text stays in the draft. */
    removeSent: (sentText = text) => store({ text: removeSentText(sentText, typedText), tried: undefined }),
    deleteStored: forget,
  }
}
