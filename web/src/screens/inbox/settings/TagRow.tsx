import type { Tag } from '../../../../../shared/inbox/tag.ts'
import { TagChip } from '../../../components/inbox/TagChip.tsx'
import { deleteTag, updateTag } from '../../../data/inbox/tags.ts'
import { EditableRow } from './EditableRow.tsx'
import { isTagComplete, TagInputs } from './TagInputs.tsx'

interface TagRowProps {
  wsId: string
  tag: Tag
  canEdit: boolean
  /** Those that exist. */
  folders: string[]
  onTouch: (id: string) => void
}

export function TagRow({ wsId, tag, canEdit, folders, onTouch }: TagRowProps) {
  const { id, name, folder, color } = tag
  return (
    <EditableRow
      id={id}
      name={name}
      stored={{ name, folder, color }}
      canEdit={canEdit}
      isComplete={isTagComplete}
      onSave={(fields) => {
        onTouch(id)
        return updateTag(wsId, id, fields)
      }}
      onDelete={() => deleteTag(wsId, id)}
      inputs={(fields, change) => <TagInputs fields={fields} folders={folders} onChange={change} />}
    >
      <TagChip tag={tag} />
    </EditableRow>
  )
}
