import type { Tag } from '../../../../../shared/inbox/tag.ts'
import { TagChip } from '../../../components/inbox/TagChip.tsx'
import { createTag, deleteTag, updateTag } from '../../../data/inbox/tags.ts'
import { useT } from '../../../i18n/useT.ts'
import { EditableRow } from './EditableRow.tsx'
import type { MemberProps } from './MemberProps.ts'
import { isTagComplete, TagInputs } from './TagInputs.tsx'

interface TagRowProps extends MemberProps {
  storageKey: string
  tag: Tag
  isDeleted: boolean
  folders: string[]
  onChanged: (id: string) => void
}

export function TagRow({ wsId, uid, tag, folders, onChanged, ...row }: TagRowProps) {
  const { t } = useT()
  const { id, name, folder, color } = tag
  return (
    <EditableRow
      {...row}
      name={name}
      stored={{ name, folder, color }}
      isComplete={isTagComplete}
      onSave={(changes, check) => {
        onChanged(id)
        return updateTag(wsId, id, changes, check)
      }}
      onSaveAsNew={(fields, newId) => {
        onChanged(newId)
        return createTag(wsId, newId, fields, uid)
      }}
      onDelete={() => deleteTag(wsId, id)}
      describe={(remote) => [
        remote.name ?? '',
        remote.folder ?? '',
        remote.color ? t(`settings.inbox.color.${remote.color}`) : '',
      ]}
      inputs={(fields, change) => <TagInputs fields={fields} folders={folders} onChange={change} />}
    >
      {(fields) => <TagChip tag={{ id, ...fields }} />}
    </EditableRow>
  )
}
