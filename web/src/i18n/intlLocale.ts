import type { Locale } from '../../../shared/locales.ts'

let current: Locale = 'en'

/** The language that the screens speak, for what no text holds: dates, numbers, a colon. */
export const intlLocale = (): Locale => current

/** Only the locale provider sets it. */
export function setIntlLocale(locale: Locale): void {
  current = locale
}
