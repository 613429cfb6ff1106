import { useRecordEdit } from '../../../components/ui/useRecordEdit.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import type { BrandProfile } from '../../../data/brand/brand.ts'
import type { BrandDraft } from '../../../data/brand/scan.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import {
  chooseStarter,
  industryStart,
  starterIn,
  storedVoice,
  takeDraft,
  type VoiceFields,
  voiceToSave,
} from './voiceFields.ts'

/** What the form of the voice shows: the stored profile, under it a start where it is empty, over it what was typed. */
export function useVoiceEdit(profile: BrandProfile) {
  const { t, locale } = useT()
  const { current, canEdit } = useWorkspace()
  const speakerOf = (language: string) => ({ language: language || locale, brandName: current?.name ?? '' })

  const edit = useRecordEdit<VoiceFields>(`brandVoice.${current?.id ?? ''}`, storedVoice(profile))
  const start = canEdit && !edit.hasChanges ? industryStart(profile, speakerOf(profile.language)) : {}
  const fields: VoiceFields = { ...edit.fields, ...start }
  /** Whoever changes a word of the start has made all of it theirs. */
  const change = (news: Partial<VoiceFields>) => edit.change({ ...start, ...news })

  async function changeStarter(key: string) {
    if (!key || !(await askConfirm(t('brand.templateConfirm')))) return
    change(chooseStarter(key, fields, speakerOf(fields.language)))
  }

  async function changeLanguage(language: string) {
    const starter = starterIn(fields, speakerOf(language))
    const isReplaced = starter && (starter.isUntouched || (await askConfirm(t('brand.templateConfirm'))))
    change({
      ...(isReplaced && starter.news),
      language,
      languageSource: language && 'confirmed',
    })
  }

  return {
    ...edit,
    fields,
    change,
    changeStarter,
    changeLanguage,
    takeDraft: (draft: BrandDraft) => edit.changeLate((changes) => takeDraft(draft, fields, changes)),
    toSave: voiceToSave({ ...start, ...edit.changes }, fields),
  }
}

export type VoiceEdit = ReturnType<typeof useVoiceEdit>
