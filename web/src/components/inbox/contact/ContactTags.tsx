/*
 * Shows the tags of a contact, either in an editable picker or, without the right to edit, as
 * small chips. Errors from the picker arrive through `onError` and appear below it.
 */
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { Tag } from '../../../../../shared/inbox/tag.ts'
import { useT } from '../../../i18n/useT.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { Message } from '../../ui/Message.tsx'
import { ConversationTagPicker } from '../ConversationTagPicker.tsx'
import { TagChip } from '../TagChip.tsx'

interface ContactTagsProps {
  wsId: string
  conv: Conversation
  tags: Tag[]
  uid: string
  canEdit: boolean
}

export function ContactTags({ canEdit, ...picker }: ContactTagsProps) {
  const { t } = useT()
  const { error, fail } = useAttempt()
  // Ids without a matching tag are left out. If that leaves nothing, the read-only view says
  // "none" even though `conv.tags` has entries.
  const chosen = picker.conv.tags.flatMap((id) => picker.tags.find((tag) => tag.id === id) ?? [])

  return (
    <section>
      <h3>{t('inbox.tags')}</h3>
      {canEdit && <ConversationTagPicker {...picker} canEdit onError={fail} />}
      {!canEdit && (
        <div className="bm-row">
          {chosen.map((tag) => (
            <TagChip key={tag.id} tag={tag} small />
          ))}
          {chosen.length === 0 && <span className="bm-muted">{t('common.none')}</span>}
        </div>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </section>
  )
}
