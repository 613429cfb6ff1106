/*
 * Cleans up what a member had written to a conversation once `deleted` is set. It collects the
 * unsent answers and the draft, removes both from where they are kept, and hands their text to a
 * notice so that the member can still copy it.
 */
import { useEffect, useEffectEvent } from 'react'
import { type Conversation, participantName } from '../../../../shared/inbox/conversation.ts'
import { replyOutbox } from '../../data/inbox/replyOutbox.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'
import { dropUnsaved, readUnsaved } from '../../services/unsaved.ts'
import { replyDraftKey } from './thread/replyDraftKey.ts'

/** After a conversation is deleted, removes its draft and unsent answers, and shows their text in a notice. */
export function useDiscardRepliesOfDeletedChat(
  uid: string,
  wsId: string,
  deleted: Conversation | undefined,
): void {
  const { t } = useT()

  // As an effect event, it reads the current `uid`, `wsId` and `t` without making the effect run
  // again when they change.
  const discard = useEffectEvent((conversation: Conversation) => {
    const ref = { wsId, conversationId: conversation.id }
    const outbox = replyOutbox(uid, ref)
    // Both texts have to be read before the lines below drop them, or the notice would have
    // nothing to show.
    const unsent = outbox.replies.get()
    const draft = readUnsaved<{ text?: string }>(uid, replyDraftKey(ref))?.text
    outbox.drop(unsent.map(({ id }) => id))
    dropUnsaved(uid, replyDraftKey(ref))
    // The answers come first and the draft last, one per line. A missing draft is filtered out,
    // and if nothing is left, no notice appears.
    const text = [...unsent.map((reply) => reply.text), draft].filter(Boolean).join('\n')
    if (text) notify({ name: participantName(conversation), text: t('inbox.deletedMeanwhile', { text }) })
  })
  useEffect(() => {
    if (deleted) discard(deleted)
  }, [deleted])
}
