/*
 * Turns raw statistics into short texts in the reader's language. Numbers and dates go through
 * cached `Intl` formatters. Numbers that can't be read become an empty string, so callers can
 * leave them out. Calendar days and hours are built and formatted in UTC, while points in time are
 * shown in the reader's own time zone.
 */
import { parseNumber } from '../../../../../shared/stored.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import type { T } from '../../../i18n/useT.ts'

/** In the order of the weekday numbers in the statistics, where 0 is Monday. */
const WEEKDAY_KEYS = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const

export const weekdayNames = (t: T): string[] => WEEKDAY_KEYS.map((key) => t(`analytics.day.${key}`))

/** Creating a formatter costs far more than using it. */
function cacheFormatters<Formatter, Options>(
  create: (locale: string, options: Options) => Formatter,
): (locale: string, options: Options) => Formatter {
  // Each call of `cacheFormatters` has its own map, so number and date formatters can't be mixed
  // up.
  const cache = new Map<string, Formatter>()
  return (locale, options) => {
    // The options are compared by their JSON text, so a new object with the same content finds the
    // same formatter. The same options in another order would get a second one.
    const key = `${locale} ${JSON.stringify(options)}`
    const formatter = cache.get(key) ?? create(locale, options)
    cache.set(key, formatter)
    return formatter
  }
}

export const numberFormat = cacheFormatters(
  (locale, options: Intl.NumberFormatOptions) => new Intl.NumberFormat(locale, options),
)
const dateFormat = cacheFormatters(
  (locale, options: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat(locale, options),
)

/**
 * `digits` is a maximum: 7 stays "7", and 12,345.25 becomes "12,345.3".
 */
export function formatStat(value: unknown, locale = intlLocale(), digits = 1): string {
  const number = parseNumber(value)
  return number === undefined ? '' : numberFormat(locale, { maximumFractionDigits: digits }).format(number)
}

export function formatSigned(value: unknown, locale = intlLocale()): string {
  const number = parseNumber(value)
  if (number === undefined) return ''
  // Zero gets no sign. Some locales, such as Swedish, write a minus sign (U+2212), which is
  // replaced by a hyphen so that all languages look alike.
  return numberFormat(locale, { maximumFractionDigits: 1, signDisplay: 'exceptZero' })
    .format(number)
    .replace('\u2212', '-')
}

const DAY = /^(\d{4})-(\d{1,2})-(\d{1,2})$/
const FULL_DATE = { day: 'numeric', month: 'short', year: 'numeric' } as const

/** Shows a time as a date in the reader's time zone. A day such as "2026-09-22" is the same everywhere. */
export function formatStatDate(value: string | number | null | undefined, locale = intlLocale()): string {
  // Days must be caught before `new Date`, which reads "2026-09-22" as midnight UTC. West of
  // Greenwich that is still September 21.
  if (typeof value === 'string' && DAY.test(value)) return formatDay(value, locale, FULL_DATE)
  // `new Date(null)` would be a day in 1970, so empty values, including 0, are turned into an
  // invalid date.
  const date = new Date(value || Number.NaN)
  return Number.isNaN(date.getTime()) ? '' : dateFormat(locale, FULL_DATE).format(date)
}

export const shortStatDate = (day: string, locale = intlLocale()): string =>
  formatDay(day, locale, { day: 'numeric', month: 'short' })

export const longStatDate = (day: string, locale = intlLocale()): string =>
  formatDay(day, locale, { day: 'numeric', month: 'long' })

/**
 * Text that isn't a day, such as "2026-W39", is returned unchanged. Both the date and the
 * formatter use UTC, so the day can't shift.
 */
function formatDay(day: string, locale: string, options: Intl.DateTimeFormatOptions): string {
  const [year = 0, month = 0, date = 0] = DAY.exec(day)?.slice(1).map(Number) ?? []
  if (!year || !month || !date) return day
  return dateFormat(locale, { ...options, timeZone: 'UTC' }).format(Date.UTC(year, month - 1, date))
}

export function hourLabel(hour: number, locale = intlLocale()): string {
  // Formatting an invalid date would throw a RangeError.
  if (!Number.isFinite(hour)) return ''
  const label = dateFormat(locale, { hour: 'numeric', timeZone: 'UTC' }).format(Date.UTC(2026, 0, 1, hour))
  // Without minutes, "Thu 18" would look like a date.
  return /^\d+$/.test(label) ? `${label}:00` : label
}
