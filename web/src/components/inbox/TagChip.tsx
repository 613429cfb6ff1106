/*
 * Draws one tag as a chip, coloured by its `color` and with its path as the title. Without a tag
 * it draws nothing, so a caller may pass on a lookup that found none.
 */
import { type Tag, type TagColor, tagPath } from '../../../../shared/inbox/tag.ts'
import { Chip } from '../ui/Chip.tsx'

/**
 * Typed as a full `Record`, so a colour added to `TagColor` doesn't compile until it has a style
 * here.
 */
const TAG_COLOR_STYLES: Record<TagColor, { background: string; color: string }> = {
  slate: { background: 'var(--bg-sunken)', color: 'var(--text-secondary)' },
  blue: { background: 'var(--blue-soft)', color: 'var(--blue)' },
  green: { background: 'var(--ok-soft)', color: 'var(--ok)' },
  amber: { background: 'var(--warn-soft)', color: 'var(--warn)' },
  red: { background: 'var(--danger-soft)', color: 'var(--danger)' },
  purple: { background: 'var(--purple-soft)', color: 'var(--purple)' },
}

interface TagChipProps {
  tag: Tag | undefined
  small?: boolean
  onRemove?: () => unknown
  removeLabel?: string
}

export function TagChip({ tag, small, onRemove, removeLabel }: TagChipProps) {
  if (!tag) return null
  const { name, color } = tag
  return (
    <Chip
      small={small}
      style={TAG_COLOR_STYLES[color]}
      title={tagPath(tag)}
      onRemove={onRemove}
      removeLabel={`${removeLabel}: ${name}`}
    >
      {name}
    </Chip>
  )
}
