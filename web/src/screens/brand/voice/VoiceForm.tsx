/*
 * Shows a brand's voice as one form: template and language, the web site, then the text fields
 * listed in `VOICE_FIELD_ROWS`. The values live in `useVoiceEdit`, inputs report changes to it,
 * and `RecordForm` starts the save.
 */
import type { ChangeEvent } from 'react'
import { Field } from '../../../components/forms/Field.tsx'
import { RecordForm } from '../../../components/forms/RecordForm.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import type { BrandProfile } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { useVoiceEdit } from './useVoiceEdit.ts'
import { VoiceChoices } from './VoiceChoices.tsx'
import { WebsiteField } from './WebsiteField.tsx'
import './VoiceForm.css'

/**
 * Field names with their height in rows, in the order on screen; 1 makes a single-line input. `as
 * const` keeps the names literal, so they can index `edit.fields` and form text keys such as
 * "brand.voiceHint".
 */
const VOICE_FIELD_ROWS = [
  ['description', 3],
  ['audience', 2],
  ['voice', 3],
  ['doList', 4],
  ['dontList', 4],
  ['pillars', 4],
  ['hashtagSets', 2],
  ['cta', 1],
  ['examplePosts', 8],
] as const

interface VoiceFormProps {
  profile: BrandProfile
}

export function VoiceForm({ profile }: VoiceFormProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const edit = useVoiceEdit(profile)

  return (
    <RecordForm
      edit={edit}
      canEdit={canEdit}
      onSave={(showSaved) => edit.save().then(showSaved)}
      className="bm-voice-fields"
    >
      <VoiceChoices edit={edit} />
      <WebsiteField edit={edit} />
      {VOICE_FIELD_ROWS.map(([field, rows]) => {
        const props = {
          // Members who can't edit might mistake an example for the stored text.
          placeholder: canEdit ? t(`brand.${field}Hint`) : undefined,
          value: edit.fields[field],
          // The computed key limits the change to the one field being typed in.
          onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
            edit.change({ [field]: target.value }),
        }
        // The minimum height follows the row count, so `examplePosts` gets calc(8lh + 1.375rem),
        // room for eight lines.
        return (
          <Field key={field} label={t(`brand.${field}`)}>
            {rows === 1 ? (
              <input {...props} />
            ) : (
              <textarea rows={rows} style={{ minHeight: `calc(${rows}lh + 1.375rem)` }} {...props} />
            )}
          </Field>
        )
      })}
    </RecordForm>
  )
}
