import { Plus } from 'lucide-react'
import { useState } from 'react'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import { tagConversation } from '../../data/inbox/conversationActions.ts'
import { createTagToUse } from '../../data/inbox/tags.ts'
import { useT } from '../../i18n/useT.ts'
import { undisturbed } from '../../services/pageWork.ts'
import { Popover } from '../ui/Popover.tsx'
import { TagChip } from './TagChip.tsx'
import { TagChoice } from './TagChoice.tsx'

interface ConversationTagPickerProps {
  wsId: string
  conv: Conversation
  /** The workspace's. */
  tags: Tag[]
  /** The signed-in member. */
  uid: string
  canEdit: boolean
  onError: (error: unknown) => void
}

/** The tags of a person, and a way to more. */
export function ConversationTagPicker({
  wsId,
  conv,
  tags,
  uid,
  canEdit,
  onError,
}: ConversationTagPickerProps) {
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)

  const change = (add: string[], remove: string[] = []) =>
    tagConversation({ wsId, conversationId: conv.id, add, remove })

  const toggle = (id: string) =>
    undisturbed(() => (conv.tags.includes(id) ? change([], [id]) : change([id]))).catch(onError)

  const create = (name: string) => undisturbed(async () => change([await createTagToUse(wsId, name, uid)]))

  return (
    <div className="bm-row bm-tags">
      {conv.tags.map((id) => (
        <TagChip
          key={id}
          tag={tags.find((tag) => tag.id === id)}
          onRemove={canEdit ? () => toggle(id) : undefined}
          removeLabel={t('common.delete')}
        />
      ))}
      {canEdit && (
        <div>
          <button
            type="button"
            className="bm-badge bm-badge-button bm-tag-add"
            aria-haspopup="dialog"
            aria-expanded={isOpen}
            onClick={() => setIsOpen(!isOpen)}
          >
            <Plus size={14} aria-hidden /> {t('inbox.addTag')}
          </button>
          <Popover open={isOpen} onClose={() => setIsOpen(false)} label={t('inbox.tags')}>
            <TagChoice tags={tags} chosen={conv.tags} onToggle={toggle} onCreate={create} onError={onError} />
          </Popover>
        </div>
      )}
    </div>
  )
}
