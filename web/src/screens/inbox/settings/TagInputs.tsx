/*
 * Renders the name, folder and color inputs of a tag, for both adding and editing. The parent owns
 * the values and receives each change as a partial update. The folder is free text, with the
 * existing folders merely offered as suggestions.
 */
import { useId } from 'react'
import { TAG_COLORS, TAG_LENGTH, type Tag, type TagColor } from '../../../../../shared/inbox/tag.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useT } from '../../../i18n/useT.ts'

/**
 * The id is left out because a new tag has none while it is being filled in.
 */
export type TagFields = Omit<Tag, 'id'>

/**
 * Folder and color do not matter here: an empty folder is allowed, and the select always has a
 * color.
 */
export const isTagComplete = ({ name }: TagFields): boolean => name.trim() !== ''

interface TagInputsProps {
  fields: TagFields
  folders: string[]
  onChange: (changes: Partial<TagFields>) => void
}

export function TagInputs({ fields: { name, folder, color }, folders, onChange }: TagInputsProps) {
  const { t } = useT()
  // The add form and several open rows can be on the page together. Each needs its own id, or an
  // input could be tied to another form's suggestions.
  const listId = useId()
  return (
    <div className="bm-settings-fields">
      <Field label={t('settings.inbox.tagName')}>
        <input
          maxLength={TAG_LENGTH}
          value={name}
          onChange={({ target }) => onChange({ name: target.value })}
        />
      </Field>
      <Field label={t('settings.inbox.tagFolder')}>
        <input
          maxLength={TAG_LENGTH}
          list={listId}
          value={folder}
          onChange={({ target }) => onChange({ folder: target.value })}
        />
      </Field>
      <Field label={t('settings.inbox.tagColor')}>
        <select value={color} onChange={({ target }) => onChange({ color: target.value as TagColor })}>
          {TAG_COLORS.map((one) => (
            <option key={one} value={one}>
              {t(`settings.inbox.color.${one}`)}
            </option>
          ))}
        </select>
      </Field>
      <datalist id={listId}>
        {folders.map((one) => (
          <option key={one} value={one} />
        ))}
      </datalist>
    </div>
  )
}
