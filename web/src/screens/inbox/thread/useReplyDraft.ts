import { useEffect, useMemo } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'
import { newMessageId } from '../../../data/inbox/conversations.ts'
import { replyOutbox } from '../../../data/inbox/replyOutbox.ts'
import type { UnsentReply } from '../../../data/inbox/storedReplies.ts'
import { isPending } from '../../../services/listState.ts'
import type { LiveList } from '../../../services/useLiveList.ts'
import { useStore } from '../../../utils/createStore.ts'
import { replyDraftKey } from './replyDraftKey.ts'

interface Draft {
  text: string
  /**
   * The unsent answer that is being edited. It may have arrived after all. So if its text stays the same, it keeps its
   * id, and the contact can't get it twice.
   */
  was?: Pick<UnsentReply, 'id' | 'text'>
}

/**
 * A member's draft and unsent answers to the person called `name`. They are kept when the member leaves the thread or
 * reloads the page.
 */
export function useReplyDraft(
  uid: string,
  ref: ConversationRef,
  name: string,
  thread: LiveList<InboxMessage>,
) {
  const { items: messages } = thread
  const mayHaveArrived = isPending(thread)
  const { fields, change, reset } = useFormDraft<Draft>(replyDraftKey(ref), { text: '' })
  const outbox = replyOutbox(uid, ref)
  const replies = useStore(outbox.replies)

  useEffect(() => outbox.registerThread(), [outbox])

  const unsent = useMemo(() => {
    const arrived = new Set(messages.map(({ id }) => id))
    return replies
      .filter(({ id }) => !arrived.has(id))
      .map((reply): UnsentReply => {
        // Until the messages have loaded, the answer may have arrived, so don't show it as failed.
        return mayHaveArrived && reply.state !== 'sent' ? { ...reply, state: 'sending' } : reply
      })
  }, [replies, messages, mayHaveArrived])

  useEffect(() => outbox.drop(messages.map(({ id }) => id)), [outbox, messages])

  const write = (text: string) => (text ? change({ text }) : reset(fields))

  function sendDraft() {
    const text = fields.text.trim()
    if (!text) return
    const id = fields.was?.text === text ? fields.was.id : newMessageId(ref.wsId, ref.conversationId)
    outbox.send({ id, text, name })
    reset(fields)
  }

  /** Moves an unsent answer back into the draft, before the text that is there. */
  function rewrite({ id, text }: UnsentReply) {
    change({ text: [text, fields.text].filter(Boolean).join('\n'), was: { id, text } })
    outbox.drop([id])
  }

  return {
    draft: fields.text,
    write,
    sendDraft,
    unsent,
    send: (reply: UnsentReply) => outbox.send(reply),
    rewrite,
  }
}
