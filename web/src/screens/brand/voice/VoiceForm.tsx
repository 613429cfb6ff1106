import type { ChangeEvent } from 'react'
import { BRAND_PROFILE_FIELDS } from '../../../../../shared/brand/brand.ts'
import { Field } from '../../../components/ui/Field.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { askOverwrite } from '../../../components/ui/overwriting.ts'
import { SaveRow } from '../../../components/ui/SaveRow.tsx'
import { UnsavedNote } from '../../../components/ui/UnsavedNote.tsx'
import { useBriefly } from '../../../components/ui/useBriefly.ts'
import { useSubmit } from '../../../components/ui/useSubmit.ts'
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
  const [isSaved, showSaved] = useBriefly(2000)

  const { busy, error, handleSubmit } = useSubmit(async () => {
    const { language, ...texts } = edit.theirs
    const replaced = BRAND_PROFILE_FIELDS.flatMap((field) => texts[field] ?? [])
    if (language !== undefined) replaced.push(language && languageName(t, language))
    if (replaced.length > 0 && !(await askOverwrite(t, replaced))) return
    await edit.handOver(saveBrand(current?.id ?? '', edit.toSave), showSaved)
  })

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <fieldset className="bm-group bm-voice-fields" disabled={!canEdit}>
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
      </fieldset>
      {error && <Message tone="danger">{error}</Message>}
      {canEdit && (
        <SaveRow busy={busy} isSaved={isSaved}>
          {edit.hasChanges && !busy && <UnsavedNote onUndo={edit.undo} />}
        </SaveRow>
      )}
    </form>
  )
}
