/*
 * Sums up a draft in one sentence with its page count, post count and cost, and adds the language
 * if one is set. In English, a cost of 0.01 reads 0.010.
 */
import { intlLocale } from '../../../i18n/intlLocale.ts'
import type { T } from '../../../i18n/useT.ts'
import { languageInText } from './languageName.ts'
import type { VoiceFields } from './voiceFields.ts'

export function describeDraft(t: T, draft: NonNullable<VoiceFields['draft']>): string {
  const { pagesRead, postsRead, costUsd, language } = draft
  const cost = costUsd.toLocaleString(intlLocale(), { minimumFractionDigits: 3, maximumFractionDigits: 3 })
  const done = t('brand.fillDone', { n: pagesRead, p: postsRead, c: cost })
  return language ? `${done} ${t('brand.fillLanguage', { lang: languageInText(language) })}` : done
}
