/*
 * Lists the tags of a workspace under their folders and offers an add form to members who can
 * edit. Folders are not loaded separately: they are derived from the tags, so a folder is listed
 * only as long as a tag names it. The same folder names go to the rows and the add form as
 * suggestions.
 */
import { groupTagsByFolder } from '../../../../../shared/inbox/tag.ts'
import { AddForm } from '../../../components/forms/AddForm.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { createTag, useTags } from '../../../data/inbox/tags.ts'
import { useT } from '../../../i18n/useT.ts'
import type { MemberProps } from './MemberProps.ts'
import { isTagComplete, type TagFields, TagInputs } from './TagInputs.tsx'
import { TagRow } from './TagRow.tsx'

/**
 * After an addition, only the name is reset; folder and color carry over to the next tag.
 */
const NEW_TAG: TagFields = { name: '', folder: '', color: 'slate' }

export function TagsCard(member: MemberProps) {
  const { wsId, uid, canEdit } = member
  const { t } = useT()
  const tags = useTags(wsId)
  const groups = groupTagsByFolder(tags.items)
  // Leaves out the group without a folder: `flatMap` drops the empty array but keeps a string
  // whole, so folders 'Sales' and '' give ['Sales'].
  const folders = groups.flatMap(({ folder }) => folder || [])
  const title = t('settings.inbox.tags')
  // Headings and rows are siblings in one list, so the "folder " prefix keeps a heading's key
  // apart from the tag ids. Tags without a folder get no heading.
  return (
    <AccountCard title={title}>
      {tags.items.length === 0 && (
        <LoadingOrError list={tags}>
          <p className="bm-secondary">{t(canEdit ? 'inbox.noTags' : 'common.none')}</p>
        </LoadingOrError>
      )}
      {/* All folders are in one list, so that a tag's row keeps its state when the folder changes. */}
      <ul aria-label={title} className="bm-tag-rows">
        {groups.flatMap(({ folder, tags: grouped }) => [
          folder && (
            <li key={`folder ${folder}`} className="bm-tag-group">
              <h3>{folder}</h3>
            </li>
          ),
          ...grouped.map((tag) => <TagRow key={tag.id} {...member} tag={tag} folders={folders} />),
        ])}
      </ul>
      {canEdit && (
        <AddForm
          empty={NEW_TAG}
          next={({ folder, color }) => ({ ...NEW_TAG, folder, color })}
          label={t('settings.inbox.addTag')}
          isComplete={isTagComplete}
          onAdd={(tag) => createTag(wsId, tag, uid)}
        >
          {(fields, change) => <TagInputs fields={fields} folders={folders} onChange={change} />}
        </AddForm>
      )}
    </AccountCard>
  )
}
