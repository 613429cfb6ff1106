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
  /** How people read what a colleague has written meanwhile. */
  describe: (theirs: Partial<VoiceFields>) => string[]
  onSaved: () => void
}

/** What the form of the voice shows: the stored profile, under it a start where it is empty, over it what was typed. */
export function useVoiceEdit(profile: BrandProfile) {
  const { t, locale } = useT()
  const { current, canEdit } = useWorkspace()
  const speakerOf = (language: string) => ({ language: language || locale, brandName: current?.name ?? '' })

  const startFor = (latest: BrandProfile, changes: Partial<VoiceFields>) =>
    canEdit && Object.keys(changes).length === 0 ? industryStart(latest, speakerOf(latest.language)) : {}

  const wsId = current?.id ?? ''
  const edit = useRecordEdit<VoiceFields>(`brandVoice.${wsId}`, storedVoice(profile))
  const start = startFor(profile, edit.changes)
  // Where the texts come from is not stored.
  const { starter = null, draft = null } = edit.changes
  const fields: VoiceFields = { ...edit.fields, starter, draft, ...start }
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

  /** It comes late: they, or a colleague, may have saved other words since it was asked for. */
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
