import type { Tag } from '../../../../../shared/inbox/tag.ts'
import { TagPicker } from '../../../components/inbox/TagPicker.tsx'
import { newTagToUse } from '../../../data/inbox/tags.ts'
import { undisturbed } from '../../../services/pageWork.ts'

/** Where tags come from, and who hears when a new one could not be made. */
export interface TagSource {
  wsId: string
  /** The signed-in member. */
  uid: string
  /** The workspace's. */
  tags: Tag[]
  onError: (error: unknown) => void
}

interface TagListPickerProps extends TagSource {
  value: string[]
  onChange: (tagIds: string[]) => void
}

const MAX_TAGS = 10

/** Tags to put on people or to take off. */
export function TagListPicker({ wsId, uid, tags, onError, value, onChange }: TagListPickerProps) {
  const add = (id: string) => value.length < MAX_TAGS && onChange([...value, id])
  const toggle = (id: string) =>
    value.includes(id) ? onChange(value.filter((other) => other !== id)) : add(id)

  function create(name: string) {
    const { id, written } = newTagToUse(wsId, name, uid)
    add(id)
    return undisturbed(() => written)
  }

  return <TagPicker tags={tags} chosen={value} onToggle={toggle} onCreate={create} onError={onError} />
}
