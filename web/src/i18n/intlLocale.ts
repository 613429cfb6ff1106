let current = 'en'

/** The language that the screens speak, for what no text holds: dates, numbers, a colon. */
export const intlLocale = (): string => current

/** Only the locale provider sets it. */
export function setIntlLocale(locale: string): void {
  current = locale
}
