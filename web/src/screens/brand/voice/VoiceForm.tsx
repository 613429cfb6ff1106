import type { ChangeEvent } from 'react'
import { BRAND_PROFILE_FIELDS } from '../../../../../shared/brand/brand.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { askOverwrite } from '../../../components/forms/overwriting.ts'
import { RecordForm } from '../../../components/forms/RecordForm.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { type BrandProfile, saveBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { languageName } from './languageName.ts'
import { useVoiceEdit } from './useVoiceEdit.ts'
import { VoiceChoices } from './VoiceChoices.tsx'
import { WebsiteField } from './WebsiteField.tsx'
import './VoiceForm.css'

/** The texts under the web address, each with the rows of its box. */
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
  const { current, canEdit } = useWorkspace()
  const edit = useVoiceEdit(profile)

  async function save(showSaved: () => void) {
    const { language, ...texts } = edit.theirs
    const replaced = BRAND_PROFILE_FIELDS.flatMap((field) => texts[field] ?? [])
    if (language !== undefined) replaced.push(language && languageName(t, language))
    if (replaced.length > 0 && !(await askOverwrite(t, replaced))) return
    await edit.handOver(saveBrand(current?.id ?? '', edit.toSave), showSaved)
  }

  return (
    <RecordForm edit={edit} canEdit={canEdit} onSave={save} className="bm-voice-fields">
      <VoiceChoices edit={edit} />
      <WebsiteField edit={edit} />
      {VOICE_FIELD_ROWS.map(([field, rows]) => {
        const props = {
          // Whoever can't write here would take an example for what is stored.
          placeholder: canEdit ? t(`brand.${field}Hint`) : undefined,
          value: edit.fields[field],
          onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
            edit.change({ [field]: target.value }),
        }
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
