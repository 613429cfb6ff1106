/*
 * Shows a tag as a chip and connects `EditableRow` to the update and deletion of that tag.
 */
import type { Tag } from '../../../../../shared/inbox/tag.ts'
import { TagChip } from '../../../components/inbox/TagChip.tsx'
import { deleteTag, updateTag } from '../../../data/inbox/tags.ts'
import { EditableRow } from './EditableRow.tsx'
import type { MemberProps } from './MemberProps.ts'
import { isTagComplete, TagInputs } from './TagInputs.tsx'

interface TagRowProps extends MemberProps {
  tag: Tag
  /**
   * Folder names already in use, passed on as suggestions.
   */
  folders: string[]
}

export function TagRow({ wsId, canEdit, tag, folders }: TagRowProps) {
  const { id, name, folder, color } = tag
  // No `setInitialFocus` is given, so editing starts in the row's first input, the tag name.
  return (
    <EditableRow
      canEdit={canEdit}
      name={name}
      stored={{ name, folder, color }}
      isComplete={isTagComplete}
      onSave={(changes) => updateTag(wsId, id, changes)}
      onDelete={() => deleteTag(wsId, id)}
      inputs={(fields, change) => <TagInputs fields={fields} folders={folders} onChange={change} />}
    >
      <TagChip tag={tag} />
    </EditableRow>
  )
}
