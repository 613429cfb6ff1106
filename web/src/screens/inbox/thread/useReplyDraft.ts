import { useEffect, useEffectEvent, useState } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { type ConversationRef, sendInboxMessage } from '../../../data/inbox/conversationActions.ts'
import { newMessageId } from '../../../data/inbox/conversations.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { dropUnsaved, readUnsaved, storeUnsaved, watchUnsaved } from '../../../services/unsaved.ts'

interface Draft {
  text: string
  /** The last attempt to send. Sending the same text again reuses its id, so that the contact gets it only once. */
  attempt?: { id: string; text: string }
}

const EMPTY: Draft = { text: '' }

/** A member's answer, which stays on this device until it is sent. */
export function useReplyDraft(uid: string, ref: ConversationRef, messages: readonly InboxMessage[]) {
  const name = `answer/${ref.wsId}/${ref.conversationId}`
  const [draft, setDraft] = useState<Draft>(() => readUnsaved(uid, name) ?? EMPTY)
  const [isSending, setIsSending] = useState(false)

  function change(next: Draft) {
    if (next.text) storeUnsaved(uid, name, next)
    else dropUnsaved(uid, name)
    setDraft(next)
  }

  async function send() {
    const text = draft.text.trim()
    const attempt =
      draft.attempt?.text === text ? draft.attempt : { id: newMessageId(ref.wsId, ref.conversationId), text }
    change({ ...draft, attempt })
    setIsSending(true)
    try {
      await runUninterrupted(() => sendInboxMessage({ ...ref, text, attemptId: attempt.id }))
      change(EMPTY)
    } finally {
      setIsSending(false)
    }
  }

  // Otherwise, an answer that was sent in one tab could be sent again in another.
  useEffect(() => watchUnsaved(uid, name, () => setDraft(readUnsaved(uid, name) ?? EMPTY)), [uid, name])

  // The answer may have been sent although the server's response was lost, or the page was closed.
  const hasArrived = messages.some(({ id, text }) => id === draft.attempt?.id && text === draft.text.trim())
  const clear = useEffectEvent(() => change(EMPTY))
  useEffect(() => {
    if (hasArrived) clear()
  }, [hasArrived])

  return { text: draft.text, write: (text: string) => change({ ...draft, text }), send, isSending }
}
