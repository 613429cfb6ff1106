import { useEffect, useEffectEvent, useState } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { type ConversationRef, sendInboxMessage } from '../../../data/inbox/conversationActions.ts'
import { newMessageId } from '../../../data/inbox/conversations.ts'
import { dropUnsaved, readUnsaved, storeUnsaved } from '../../../services/unsaved.ts'

interface Draft {
  text: string
  /** Each text has its own id, so that the contact gets it only once, however often it is sent. */
  attemptId: string
}

const EMPTY: Draft = { text: '', attemptId: '' }

/** A member's answer, which stays on this device until it is sent. */
export function useReplyDraft(
  uid: string,
  ref: ConversationRef,
  messages: readonly InboxMessage[],
  onArrived: () => void,
) {
  const name = `answer/${ref.wsId}/${ref.conversationId}`
  const [draft, setDraft] = useState<Draft>(() => readUnsaved(uid, name) ?? EMPTY)
  const [isSending, setIsSending] = useState(false)

  function write(text: string) {
    // Blanks around the text are not sent, so the text stays the same.
    const isSame = draft.text.trim() === text.trim()
    const attemptId = isSame ? draft.attemptId : newMessageId(ref.wsId, ref.conversationId)
    const next = text ? { text, attemptId } : EMPTY
    if (text) storeUnsaved(uid, name, next)
    else dropUnsaved(uid, name)
    setDraft(next)
  }

  async function send() {
    setIsSending(true)
    try {
      await sendInboxMessage({ ...ref, text: draft.text.trim(), attemptId: draft.attemptId })
      // The member may have opened the conversation again meanwhile and written another text.
      if (readUnsaved<Draft>(uid, name)?.attemptId === draft.attemptId) write('')
    } finally {
      setIsSending(false)
    }
  }

  // The answer may have arrived although the server's response was lost, or the member opened another conversation.
  const hasArrived = messages.some(({ id }) => id === draft.attemptId)
  const clear = useEffectEvent(() => {
    write('')
    onArrived()
  })
  useEffect(() => {
    if (hasArrived) clear()
  }, [hasArrived])

  return { text: draft.text, write, send, isSending }
}
