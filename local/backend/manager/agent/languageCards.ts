/*
 * Builds the card that asks a member to confirm the language of the posts, and stores the answer.
 * The card carries the language only as a displayed name, so `saveLanguage` has to parse that name
 * back into a code. Both directions rely on `formatLanguageName`.
 */
import { VOICE_LANGUAGES } from '../../../../shared/brand/brand.ts'
import { formatLanguageName } from '../../../../shared/brand/formatLanguageName.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { brandPath } from '../../../brandRecord.ts'
import { mergeRecord, newId } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { capitalize } from '../../capitalize.ts'
import type { Approval, Outcome } from './approval.ts'
import { splitIntoWords } from './matchPhrases.ts'
import type { Task } from './task.ts'

/**
 * Holds each name in English, in Swedish and in the language itself, lowercased to match the
 * output of `splitIntoWords`.
 */
const NAMES = VOICE_LANGUAGES.map((code) => ({
  code,
  names: ['en', 'sv', code].map((locale) => formatLanguageName(locale, code).toLowerCase()),
}))

export const LANGUAGE_NAMES = NAMES.flatMap(({ names }) => names)

export function parseLanguageName(text: string): string | undefined {
  const [first = ''] = splitIntoWords(text)
  // Only the first word is compared: "Swedish, please" gives `sv`, while "in Swedish" gives
  // undefined.
  return NAMES.find(({ names }) => names.includes(first))?.code
}

const TEXTS: Record<MainLanguage, Pick<ActionCard, 'title' | 'confirm'>> = {
  en: { title: 'The language of your posts', confirm: 'Use this language' },
  sv: { title: 'Språket i era inlägg', confirm: 'Använd det här språket' },
}

export const buildLanguageCard = ({ lang }: Task, language: string): ActionCard => ({
  id: newId(),
  kind: 'language',
  ...TEXTS[lang],
  lines: [capitalize(formatLanguageName(lang, language))],
  status: 'pending',
})

export function saveLanguage({ clock }: Services, { workspace }: Approval, { lines }: ActionCard): Outcome {
  const language = parseLanguageName(lines.join())
  const saved = { language, languageSource: 'confirmed', updatedAt: new Date(clock.now()) }
  // Nothing is written here; the merge is handed back to the caller as part of the outcome.
  return { writes: [mergeRecord(brandPath(workspace), saved)] }
}
