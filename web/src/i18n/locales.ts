/*
 * Decides which languages count as valid and which are offered, and supplies their display names
 * and HTML codes.
 */
import { LOCALES, type Locale } from '../../../shared/locales.ts'
import { readStorage } from '../utils/browserStorage.ts'

/** Unfinished languages, which are only offered if `bm.draftLocales` is "1" in the local storage. */
const DRAFT_LOCALES: readonly Locale[] = []

export const CHOSEN_LOCALE = 'bm.locale'

/**
 * `Record<Locale, string>` makes the compiler demand a name for each new language.
 */
export const LOCALE_NAMES: Record<Locale, string> = {
  en: 'English',
  sv: 'Svenska',
  de: 'Deutsch',
  fr: 'Français',
  es: 'Español',
  pt: 'Português (Brasil)',
}

/**
 * Lists just the exceptions: `htmlLang('pt')` gives "pt-BR", while 'sv' is returned unchanged.
 */
const HTML_LANG: Partial<Record<Locale, string>> = { pt: 'pt-BR' }

export const htmlLang = (locale: Locale): string => HTML_LANG[locale] ?? locale

/**
 * Draft languages pass even when the browser does not offer them, so their texts can be
 * registered.
 */
export const isLocale = (code: unknown): code is Locale =>
  LOCALES.includes(code as Locale) || DRAFT_LOCALES.includes(code as Locale)

export function availableLocales(hasTexts: (locale: Locale) => boolean): Locale[] {
  const drafts = readStorage('bm.draftLocales') === '1' ? DRAFT_LOCALES : []
  // Drafts skip the `hasTexts` test, and a language in both lists would appear twice.
  return [...LOCALES.filter(hasTexts), ...drafts]
}
