let current = 'en'

/** The language that dates, times and numbers are written in. */
export const intlLocale = (): string => current

/** Only the locale provider sets it. */
export function setIntlLocale(locale: string): void {
  current = locale
}
