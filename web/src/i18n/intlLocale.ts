import type { Locale } from '../../../shared/locales.ts'

let current: Locale = 'en'

/** The language that the interface is shown in. */
export const intlLocale = (): Locale => current

/** Only called by `LocaleProvider`. */
export function setIntlLocale(locale: Locale): void {
  current = locale
}
