import { differenceInCalendarDays, format, type Locale } from 'date-fns'
import { enGB, sv } from 'date-fns/locale'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { capital } from '../../capital.ts'

const DATE_LOCALES: Record<MainLanguage, Locale> = { en: enGB, sv }

const NEAR: Record<MainLanguage, Partial<Record<number, string>>> = {
  en: { [-1]: 'yesterday', 0: 'today', 1: 'tomorrow' },
  sv: { [-1]: 'i går', 0: 'i dag', 1: 'i morgon' },
}

/** As people say a day: "tomorrow", "Thursday", "Thursday 14 January". Both dates are by the same clock. */
function dayTold(date: Date, now: Date, lang: MainLanguage): string {
  const days = differenceInCalendarDays(date, now)
  const pattern = days > 0 && days < 7 ? 'EEEE' : 'EEEE d MMMM'
  return NEAR[lang][days] ?? format(date, pattern, { locale: DATE_LOCALES[lang] })
}

/** "Tomorrow 10:00". */
export const hourTold = (date: Date, now: Date, lang: MainLanguage): string =>
  `${capital(dayTold(date, now, lang))} ${format(date, 'HH:mm')}`

/** "Tomorrow" says when by itself; a weekday needs "on". */
export const whenTold = (date: Date, now: Date, lang: MainLanguage): string =>
  Math.abs(differenceInCalendarDays(date, now)) > 1
    ? `${lang === 'sv' ? 'på' : 'on'} ${dayTold(date, now, lang)}`
    : dayTold(date, now, lang)

/** "Thursday 10:00". */
export const weekdayTold = (date: Date, lang: MainLanguage): string =>
  format(date, 'EEEE HH:mm', { locale: DATE_LOCALES[lang] })

/** "Tuesday and Friday". */
export const weekdaysTold = (days: Date[], lang: MainLanguage): string =>
  new Intl.ListFormat(lang).format(days.map((day) => format(day, 'EEEE', { locale: DATE_LOCALES[lang] })))

/** "Thursday 10:00", with the date where the weekday alone would mean another one. */
export const momentTold = (date: Date, now: Date, lang: MainLanguage): string =>
  differenceInCalendarDays(date, now) < 7
    ? weekdayTold(date, lang)
    : format(date, 'EEEE d MMMM HH:mm', { locale: DATE_LOCALES[lang] })

/** "Thursday 14 January 10:00", which stays true when it is read another day. */
export const dateTold = (date: Date, lang: MainLanguage): string =>
  capital(format(date, 'EEEE d MMMM HH:mm', { locale: DATE_LOCALES[lang] }))
