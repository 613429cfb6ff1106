/*
 * Words dates in English or Swedish for the agent's messages, naming yesterday, today and tomorrow
 * instead of the weekday. The caller supplies `now`, and distance is counted in calendar days, so
 * 23:00 to 01:00 the next morning is already "tomorrow". `formatDay` picks the wording for two of
 * the exports; the others format the date directly.
 */
import { differenceInCalendarDays, format, type Locale } from 'date-fns'
import { enGB, sv } from 'date-fns/locale'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { capitalize } from '../../capitalize.ts'

const DATE_LOCALES: Record<MainLanguage, Locale> = { en: enGB, sv }

const DAY_NAMES: Record<MainLanguage, Partial<Record<number, string>>> = {
  en: { [-1]: 'yesterday', 0: 'today', 1: 'tomorrow' },
  sv: { [-1]: 'i går', 0: 'i dag', 1: 'i morgon' },
}

function formatDay(date: Date, now: Date, lang: MainLanguage): string {
  const days = differenceInCalendarDays(date, now)
  // A weekday alone is used only up to six days ahead: on a Monday, +6 gives "Sunday", but +7 or
  // -2 also gets the day and month.
  const pattern = days > 0 && days < 7 ? 'EEEE' : 'EEEE d MMMM'
  return DAY_NAMES[lang][days] ?? format(date, pattern, { locale: DATE_LOCALES[lang] })
}

/** Example: "Tomorrow 10:00". */
export const formatDayAndHour = (date: Date, now: Date, lang: MainLanguage): string =>
  `${capitalize(formatDay(date, now, lang))} ${format(date, 'HH:mm')}`

/** Example: "tomorrow" or "on Thursday". */
export const formatOnDay = (date: Date, now: Date, lang: MainLanguage): string =>
  Math.abs(differenceInCalendarDays(date, now)) > 1
    ? `${lang === 'sv' ? 'på' : 'on'} ${formatDay(date, now, lang)}`
    : formatDay(date, now, lang)

export const formatWeekdayAndHour = (date: Date, lang: MainLanguage): string =>
  format(date, 'EEEE HH:mm', { locale: DATE_LOCALES[lang] })

/** Example: "Thursday 14 January 10:00". */
export const formatDateAndHour = (date: Date, lang: MainLanguage): string =>
  capitalize(format(date, 'EEEE d MMMM HH:mm', { locale: DATE_LOCALES[lang] }))
