import { groupTagsByFolder } from '../../../../../shared/inbox/tag.ts'
import { TagChip } from '../../../components/inbox/TagChip.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { createTag, deleteTag, updateTag, useTags } from '../../../data/inbox/tags.ts'
import { useT } from '../../../i18n/useT.ts'
import { AddForm } from './AddForm.tsx'
import { EditableRow } from './EditableRow.tsx'
import type { MemberProps } from './member.ts'
import { ShortList } from './ShortList.tsx'
import { isTagComplete, type TagFields, TagInputs } from './TagInputs.tsx'
import { useTouched } from './useTouched.ts'

const NEW_TAG: TagFields = { name: '', folder: '', color: 'slate' }

export function TagsCard({ wsId, uid, canEdit }: MemberProps) {
  const { t } = useT()
  const tags = useTags(wsId)
  const [touched, touch] = useTouched()
  const folders = groupTagsByFolder(tags.items).flatMap(({ folder }) => folder || [])
  const title = t('settings.inbox.tags')
  return (
    <AccountCard title={title}>
      <ShortList
        name={title}
        list={tags}
        textOf={(tag) => `${tag.folder} ${tag.name}`}
        touched={touched}
        empty={t('inbox.noTags')}
      >
        {(shown) =>
          groupTagsByFolder(shown).map(({ folder, tags: grouped }) => (
            <section key={folder} className="bm-tag-folder">
              {folder && <h3>{folder}</h3>}
              <ul>
                {grouped.map((tag) => (
                  <EditableRow
                    key={tag.id}
                    id={tag.id}
                    name={tag.name}
                    stored={{ name: tag.name, folder: tag.folder, color: tag.color }}
                    canEdit={canEdit}
                    isComplete={isTagComplete}
                    onSave={(fields) => {
                      touch(tag.id)
                      return updateTag(wsId, tag.id, fields)
                    }}
                    onDelete={() => deleteTag(wsId, tag.id)}
                    inputs={(fields, change) => (
                      <TagInputs fields={fields} folders={folders} onChange={change} />
                    )}
                  >
                    <TagChip tag={tag} />
                  </EditableRow>
                ))}
              </ul>
            </section>
          ))
        }
      </ShortList>
      {canEdit && (
        <AddForm
          name={`tag.${wsId}`}
          empty={NEW_TAG}
          next={(added) => ({ ...added, name: '' })}
          label={t('settings.inbox.addTag')}
          isComplete={isTagComplete}
          onAdd={async (tag) => touch(await createTag(wsId, tag, uid))}
        >
          {(fields, change) => <TagInputs fields={fields} folders={folders} onChange={change} />}
        </AddForm>
      )}
    </AccountCard>
  )
}
