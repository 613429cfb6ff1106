/*
 * Keeps the brand voice form and turns each action of the member into a change of it. The
 * functions in `voiceFields.ts` work out the new values, while this hook supplies the language,
 * the brand name and the confirm questions.
 */
import { useEffect, useRef } from 'react'
import type { BrandDraft } from '../../../../../shared/brand/operations.ts'
import { useForm } from '../../../components/forms/useForm.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { type BrandProfile, saveBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import {
  applyDraft,
  applyTemplate,
  buildProfileToSave,
  readVoiceFields,
  refillTemplate,
  suggestTextsForIndustry,
} from './voiceFields.ts'

/** Edits the texts of the brand profile. A new profile gets suggested texts, from the template for its industry. */
export function useVoiceEdit(profile: BrandProfile) {
  const { t, locale } = useT()
  const { current, canEdit } = useWorkspace()
  // Without a chosen language, templates use the locale of the interface.
  const buildTemplateValues = (language: string) => ({
    language: language || locale,
    brandName: current?.name ?? '',
  })

  // Members who cannot edit see the profile as it is stored.
  const suggestedTexts = canEdit
    ? suggestTextsForIndustry(profile, buildTemplateValues(profile.language))
    : {}
  const form = useForm({ ...readVoiceFields(profile), ...suggestedTexts })
  const { fields, change } = form
  // A draft can arrive many renders after its request, when the `fields` of that render are old.
  // The ref gives `applyDraft` the present values to compare them with.
  const latestFields = useRef(fields)
  useEffect(() => {
    latestFields.current = fields
  }, [fields])

  async function changeStarter(key: string) {
    if (!key || !(await askConfirm(t('brand.templateConfirm')))) return
    change(applyTemplate(key, fields, buildTemplateValues(fields.language)))
  }

  async function changeLanguage(language: string) {
    const starter = refillTemplate(fields, buildTemplateValues(language))
    // The question comes only if a template text was edited. After a no, the language still
    // changes but the texts stay.
    const isReplaced = starter && (starter.isUntouched || (await askConfirm(t('brand.templateConfirm'))))
    // An empty language clears its source too, as `language && 'confirmed'` is then an empty
    // string.
    change({
      ...(isReplaced && starter.newTexts),
      language,
      languageSource: language && 'confirmed',
    })
  }

  const saveVoice = () =>
    form.save((changes) =>
      saveBrand(current?.id ?? '', buildProfileToSave({ ...suggestedTexts, ...changes }, fields)),
    )

  return {
    ...form,
    changeStarter,
    changeLanguage,
    /** `fields` are those with which the draft was requested. */
    applyDraft: (draft: BrandDraft) => change(applyDraft(draft, fields, latestFields.current)),
    save: saveVoice,
  }
}

export type VoiceEdit = ReturnType<typeof useVoiceEdit>
