/*
 * Ties the tag picker to one conversation by turning each toggle or new tag into a
 * `tagConversation` call with ids to add and ids to remove. It keeps no choice of its own:
 * `conv.tags` decides both what is shown and which way a toggle goes.
 */
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import { tagConversation } from '../../data/inbox/conversationActions.ts'
import { createTag } from '../../data/inbox/tags.ts'
import { runUninterrupted } from '../../services/runningWork.ts'
import { TagPicker } from './TagPicker.tsx'

interface ConversationTagPickerProps {
  wsId: string
  conv: Conversation
  tags: Tag[]
  uid: string
  canEdit: boolean
  onError: (error: unknown) => void
}

export function ConversationTagPicker({
  wsId,
  conv,
  tags,
  uid,
  canEdit,
  onError,
}: ConversationTagPickerProps) {
  const change = (add: string[], remove: string[] = []) =>
    tagConversation({ wsId, conversationId: conv.id, add, remove })

  // A failure ends in `onError` here, so callers of `toggle` need no handling of their own.
  const toggle = (id: string) =>
    runUninterrupted(() => (conv.tags.includes(id) ? change([], [id]) : change([id]))).catch(onError)

  // The tag must exist before its id can be added. A rejection is passed on, because `TagChoice`
  // needs it to bring back the typed name.
  const create = (name: string) =>
    runUninterrupted(async () => change([await createTag(wsId, { name }, uid)]))

  return (
    <TagPicker
      wsId={wsId}
      tags={tags}
      chosen={conv.tags}
      canEdit={canEdit}
      onToggle={toggle}
      onCreate={create}
      onError={onError}
    />
  )
}
