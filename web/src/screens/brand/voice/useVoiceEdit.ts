import type { BrandDraft } from '../../../../../shared/brand/operations.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { type BrandProfile, getBrand, saveBrand } from '../../../data/brand/brand.ts'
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

interface SaveEvents {
  /** Lists what another member has changed meanwhile, for the confirmation. */
  describe: (theirs: Partial<VoiceFields>) => string[]
  onSaved: () => void
}

/**
 * The voice form: the stored profile with unsaved changes. If the profile is empty, it begins with the texts of a
 * template for the industry.
 */
export function useVoiceEdit(profile: BrandProfile) {
  const { t, locale } = useT()
  const { current, canEdit } = useWorkspace()
  const speakerOf = (language: string) => ({ language: language || locale, brandName: current?.name ?? '' })

  const startFor = (latest: BrandProfile, changes: Partial<VoiceFields>) =>
    canEdit && Object.keys(changes).length === 0 ? industryStart(latest, speakerOf(latest.language)) : {}

  const wsId = current?.id ?? ''
  const edit = useRecordEdit<VoiceFields>(`brandVoice.${wsId}`, storedVoice(profile))
  const start = startFor(profile, edit.changes)
  // The source of the texts isn't stored, only kept with the unsaved changes.
  const { starter = null, draft = null } = edit.changes
  const fields: VoiceFields = { ...edit.fields, starter, draft, ...start }
  /** The first change turns all texts of the suggested template into unsaved changes. */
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

  /**
   * Applies a draft that arrives late. This member or another one may have changed the texts since it was requested.
   */
  async function takeLateDraft(draft: BrandDraft) {
    const latest = await getBrand(wsId).catch(() => profile)
    const stored = storedVoice(latest)
    edit.changeLate(
      (changes) => takeDraft(draft, fields, { ...stored, ...startFor(latest, changes), ...changes }),
      stored,
    )
  }

  const save = (events: SaveEvents) =>
    edit.save({
      write: (changes, check) =>
        saveBrand(wsId, (now) => {
          const stored = storedVoice(now)
          check(stored)
          const news = { ...startFor(now, changes), ...changes }
          return voiceToSave(news, { ...stored, ...news })
        }),
      ...events,
    })

  return {
    ...edit,
    fields,
    change,
    changeStarter,
    changeLanguage,
    takeDraft: takeLateDraft,
    save,
  }
}

export type VoiceEdit = ReturnType<typeof useVoiceEdit>
