import type { BrandDraft } from '../../../../../shared/brand/operations.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { type BrandProfile, getBrand, saveBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import {
  applyDraft,
  applyTemplate,
  buildProfileToSave,
  readVoiceFields,
  refillTemplate,
  suggestTextsForIndustry,
  type VoiceFields,
} from './voiceFields.ts'

interface SaveEvents {
  describe: (remoteChanges: Partial<VoiceFields>) => string[]
  onSaved: () => void
}

/** Edits the texts of the brand profile. A new profile gets suggested texts, from the template for its industry. */
export function useVoiceEdit(profile: BrandProfile) {
  const { t, locale } = useT()
  const { current, canEdit } = useWorkspace()
  const buildTemplateValues = (language: string) => ({
    language: language || locale,
    brandName: current?.name ?? '',
  })

  const suggestTexts = (latest: BrandProfile, changes: Partial<VoiceFields>) =>
    canEdit && Object.keys(changes).length === 0
      ? suggestTextsForIndustry(latest, buildTemplateValues(latest.language))
      : {}

  const wsId = current?.id ?? ''
  const edit = useRecordEdit<VoiceFields>(`brandVoice.${wsId}`, readVoiceFields(profile))
  const suggestedTexts = suggestTexts(profile, edit.changes)
  // `starter` (a template) and `draft` (by the AI) say where unsaved texts come from. Just after a save, `edit.fields`
  // still contains them, so they are read from the changes.
  const { starter = null, draft = null } = edit.changes
  const fields: VoiceFields = { ...edit.fields, starter, draft, ...suggestedTexts }
  /** The first change turns the suggested texts into unsaved changes. */
  const change = (newFields: Partial<VoiceFields>) => edit.change({ ...suggestedTexts, ...newFields })

  async function changeStarter(key: string) {
    if (!key || !(await askConfirm(t('brand.templateConfirm')))) return
    change(applyTemplate(key, fields, buildTemplateValues(fields.language)))
  }

  async function changeLanguage(language: string) {
    const starter = refillTemplate(fields, buildTemplateValues(language))
    const isReplaced = starter && (starter.isUntouched || (await askConfirm(t('brand.templateConfirm'))))
    change({
      ...(isReplaced && starter.newTexts),
      language,
      languageSource: language && 'confirmed',
    })
  }

  /** Loads the profile again first, because a member may have changed the texts since the AI draft was requested. */
  async function applyLateDraft(draft: BrandDraft) {
    const latest = await getBrand(wsId).catch(() => profile)
    const stored = readVoiceFields(latest)
    edit.changeLate(
      (changes) => applyDraft(draft, fields, { ...stored, ...suggestTexts(latest, changes), ...changes }),
      stored,
    )
  }

  const saveBrandProfile = (events: SaveEvents) =>
    edit.save({
      write: (changes, check) =>
        saveBrand(wsId, (now) => {
          const stored = readVoiceFields(now)
          check(stored)
          const newFields = { ...suggestTexts(now, changes), ...changes }
          return buildProfileToSave(newFields, { ...stored, ...newFields })
        }),
      ...events,
    })

  return {
    ...edit,
    fields,
    change,
    changeStarter,
    changeLanguage,
    applyDraft: applyLateDraft,
    save: saveBrandProfile,
  }
}

export type VoiceEdit = ReturnType<typeof useVoiceEdit>
