/*
 * Shows the chosen tags as chips and, for those who may edit, a button that opens the tag choice
 * in a popover. Removing a chip and picking in the popover both end in the same `onToggle`. Only
 * the open state of the popover lives here; the chosen ids belong to the parent.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { Popover } from '../dialogs/Popover.tsx'
import { TagChip } from './TagChip.tsx'
import { TagChoice, type TagChoiceProps } from './TagChoice.tsx'
import './TagPicker.css'

interface TagPickerProps extends TagChoiceProps {
  canEdit?: boolean
}

export function TagPicker({ canEdit = true, ...choice }: TagPickerProps) {
  const { t } = useT()
  const { tags, chosen, onToggle } = choice
  // Keeps the order of `chosen` and drops ids without a tag: ['a', 'x'] gives one chip if 'x'
  // isn't in `tags`.
  const chosenTags = chosen.flatMap((id) => tags.find((tag) => tag.id === id) ?? [])
  const [isOpen, setIsOpen] = useState(false)
  return (
    <div className="bm-row bm-tags">
      <ul>
        {chosenTags.map((tag) => (
          <li key={tag.id}>
            <TagChip
              tag={tag}
              onRemove={canEdit ? () => onToggle(tag.id) : undefined}
              removeLabel={t('common.delete')}
            />
          </li>
        ))}
      </ul>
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
            <TagChoice {...choice} />
          </Popover>
        </div>
      )}
    </div>
  )
}
