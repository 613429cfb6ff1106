import { useEffect, useMemo } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'
import { newMessageId } from '../../../data/inbox/conversations.ts'
import type { UnsentReply } from '../../../data/inbox/keptReplies.ts'
import { replyOutbox } from '../../../data/inbox/replyOutbox.ts'
import { isPending } from '../../../services/knowledge.ts'
import type { LiveQuery } from '../../../services/useLiveQuery.ts'
import { useStore } from '../../../utils/createStore.ts'
import { replyDraftName } from './replyDraftName.ts'

interface Draft {
  text: string
  /** The answer that it was before: sent again as it is, it stays the same one. */
  was?: Pick<UnsentReply, 'id' | 'text'>
}

/** What a member writes to one person, `name`, until the thread shows it. It outlives the thread and the page. */
export function useReplies(uid: string, ref: ConversationRef, name: string, thread: LiveQuery<InboxMessage>) {
  const { items: messages } = thread
  const mayHaveArrived = isPending(thread)
  const { fields, change, reset } = useKeptFields<Draft>(replyDraftName(ref), { text: '' })
  const outbox = replyOutbox(uid, ref)
  const replies = useStore(outbox.replies)

  useEffect(() => outbox.showThread(), [outbox])

  const unsent = useMemo(() => {
    const arrived = new Set(messages.map(({ id }) => id))
    return replies
      .filter(({ id }) => !arrived.has(id))
      .map((reply): UnsentReply => {
        // Of one that seems to have stopped, the thread may be about to say that it has arrived.
        return mayHaveArrived && reply.state !== 'sent' ? { ...reply, state: 'sending' } : reply
      })
  }, [replies, messages, mayHaveArrived])

  useEffect(() => outbox.drop(messages.map(({ id }) => id)), [outbox, messages])

  /** An emptied draft is none. */
  const write = (text: string) => (text ? change({ text }) : reset(fields))

  function sendDraft() {
    const text = fields.text.trim()
    if (!text) return
    const id = fields.was?.text === text ? fields.was.id : newMessageId(ref.wsId, ref.conversationId)
    outbox.send({ id, text, name })
    reset(fields)
  }

  /** Puts an answer that has not gone out back before what is being written. */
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
