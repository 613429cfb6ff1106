import { LOCALES, type Locale } from '../../../shared/locales.ts'
import { readStorage } from '../utils/browserStorage.ts'

/** Languages that only whoever writes them sees, with `bm.draftLocales` set to "1". */
const DRAFT_LOCALES: readonly Locale[] = []

/** Where the device keeps what somebody has chosen. */
export const CHOSEN_LOCALE = 'bm.locale'

export const LOCALE_NAMES: Record<Locale, string> = {
  en: 'English',
  sv: 'Svenska',
  de: 'Deutsch',
  fr: 'Français',
  es: 'Español',
  pt: 'Português (Brasil)',
}

const HTML_LANG: Partial<Record<Locale, string>> = { pt: 'pt-BR' }

export const htmlLang = (locale: Locale): string => HTML_LANG[locale] ?? locale

export const isLocale = (code: unknown): code is Locale =>
  LOCALES.includes(code as Locale) || DRAFT_LOCALES.includes(code as Locale)

/** What a person may choose: the released languages that have their texts in this build. */
export function availableLocales(hasTexts: (locale: Locale) => boolean): Locale[] {
  const drafts = readStorage('bm.draftLocales') === '1' ? DRAFT_LOCALES : []
  return [...LOCALES.filter(hasTexts), ...drafts]
}
