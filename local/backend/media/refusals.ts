/*
 * Holds the refusals about fonts that fonts.ts looks up by key, with one sentence for each
 * language.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

export const REFUSALS = {
  en: {
    noFont: 'There is no such font.',
    notInLibrary: 'There is no such font in the library.',
  },
  sv: {
    noFont: 'Typsnittet finns inte.',
    notInLibrary: 'Typsnittet finns inte i biblioteket.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
