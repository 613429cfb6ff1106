import { useEffect, useMemo, useSyncExternalStore } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { useIsShown } from '../../../components/ui/useIsShown.ts'
import { useKeptFields } from '../../../components/ui/useKeptFields.ts'
import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'
import { newMessageId } from '../../../data/inbox/conversations.ts'
import { replyOutbox, type UnsentReply } from '../../../data/inbox/replyOutbox.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import type { LiveQuery } from '../../../services/useLiveQuery.ts'
import { threadPath } from './threadPath.ts'

interface Draft {
  text: string
  /** The answer that it was before: sent again as it is, it stays the same one. */
  was?: Pick<UnsentReply, 'id' | 'text'>
}

/** What a member writes to one person, until the thread shows it. It outlives the thread and the page. */
export function useReplies(uid: string, ref: ConversationRef, thread: LiveQuery<InboxMessage>) {
  const { t } = useT()
  const isShown = useIsShown()
  const { items: messages, loading } = thread
  const { fields, change, reset } = useKeptFields<Draft>(`reply.${ref.wsId}.${ref.conversationId}`, {
    text: '',
  })
  const outbox = replyOutbox(uid, ref)
  const replies = useSyncExternalStore(outbox.subscribe, outbox.read)

  const unsent = useMemo(() => {
    const arrived = new Set(messages.map(({ id }) => id))
    // Of one that seems to have stopped, the thread may say that it has arrived.
    return replies.filter(({ id, state }) => !arrived.has(id) && !(loading && state === 'stopped'))
  }, [replies, messages, loading])

  useEffect(() => outbox.drop(messages.map(({ id }) => id)), [outbox, messages])

  /** An emptied draft is none. */
  const write = (text: string) => (text ? change({ text }) : reset(fields))

  async function send(reply: Pick<UnsentReply, 'id' | 'text'>) {
    try {
      await undisturbed(() => outbox.send({ ...reply, at: Date.now() }))
    } catch (error) {
      if (!isShown()) notify({ text: errorText(t, error), path: threadPath(ref) })
    }
  }

  function sendDraft() {
    const text = fields.text.trim()
    if (!text) return
    const id = fields.was?.text === text ? fields.was.id : newMessageId(ref.wsId, ref.conversationId)
    void send({ id, text })
    reset(fields)
  }

  /** Puts an answer that has not gone out back before what is being written. */
  function rewrite({ id, text }: UnsentReply) {
    change({ text: [text, fields.text].filter(Boolean).join('\n'), was: { id, text } })
    outbox.drop([id])
  }

  return { draft: fields.text, write, sendDraft, unsent, send, rewrite }
}
