import type { Locale } from '../../../shared/locales.ts'

let current: Locale = 'en'

/** The language of the interface, for `Intl` and `toLocaleString`. */
export const intlLocale = (): Locale => current

/** Only called by `LocaleProvider`. */
export function setIntlLocale(locale: Locale): void {
  current = locale
}
