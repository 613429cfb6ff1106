import type { Locale } from '../../../shared/locales.ts'

let current: Locale = 'en'

/** The language of the interface, for the format of dates and numbers. */
export const intlLocale = (): Locale => current

/** Only called by `LocaleProvider`. */
export function setIntlLocale(locale: Locale): void {
  current = locale
}
