/*
 * Takes a day, month and perhaps a year out of typed text, and checks them in a separate step.
 * `parseDateParts` tries an ISO date, then a numeric one, then a month name, and may return a day
 * that doesn't exist, so callers pass its result to `isCalendarDate` before they use it.
 */
import { toText } from './emailAddress.ts'

/** The date may not exist, such as 31 April. `isCalendarDate` checks it. */
export interface DateParts {
  /**
   * Null if the text has no year, as in "14 mars".
   */
  y: number | null
  mo: number
  d: number
}

/**
 * Keys must be lower case and free of spaces, since the text is lower-cased and split into words
 * before the lookup.
 */
const MONTH_NAMES = new Map(
  [
    'jan januari january januar jänner janvier janv enero janeiro',
    'feb februari february februar février fevrier févr febrero fevereiro',
    'mar mars march märz maerz mär marzo março',
    'apr april avril abril',
    'maj may mai mayo maio',
    'jun juni june juin junio junho',
    'jul juli july juillet juil julio julho',
    'aug augusti august août aout agosto',
    'sep sept september septembre septiembre setiembre setembro',
    'okt oct oktober october octobre octubre outubro',
    'nov november novembre noviembre novembro',
    'dec december dezember décembre decembre déc diciembre dezembro',
  ].flatMap((names, index) => names.split(' ').map((name) => [name, index + 1] as const)),
)

/** February has 29, since a birthday may lack its year. */
const DAYS_IN_MONTH = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31]

/**
 * Turns "14th" into "14" and "1:a" into "1". The lookahead keeps longer words whole, such as
 * "2stars".
 */
const ORDINAL_PATTERN = /(\d)(?:st|nd|rd|th|:e|:a|er|º|ª)(?!\p{L})/gu
const ISO_PATTERN = /(\d{4})-(\d{1,2})-(\d{1,2})/
const NUMERIC_PATTERN = /(\d{1,2})\s*[./-]\s*(\d{1,2})(?:\s*[./-]\s*(\d{2,4}))?/

/** Reads "5/6" as 5 June, but "5/13" as 13 May. */
export function parseDateParts(value: unknown): DateParts | null {
  const text = toText(value).toLowerCase().replace(ORDINAL_PATTERN, '$1').trim()
  // Must run before the numeric pattern, which would find "90-03-14" in "1990-03-14".
  const iso = ISO_PATTERN.exec(text)
  if (iso) return { y: Number(iso[1]), mo: Number(iso[2]), d: Number(iso[3]) }
  const numeric = NUMERIC_PATTERN.exec(text)
  if (!numeric) return parseDateWithMonthName(text)
  const [first, second] = [Number(numeric[1]), Number(numeric[2])]
  // If both numbers exceed 12, the order stays day first, and `isCalendarDate` rejects the month.
  const isMonthFirst = second > 12 && first <= 12
  return {
    y: parseYear(numeric[3]),
    mo: isMonthFirst ? first : second,
    d: isMonthFirst ? second : first,
  }
}

function parseYear(digits: string | undefined): number | null {
  if (!digits) return null
  const year = Number(digits)
  if (digits.length > 2) return year
  // 31 to 99 become 1931 to 1999, and 0 to 30 become 2000 to 2030.
  return year + (year > 30 ? 1900 : 2000)
}

function parseDateWithMonthName(text: string): DateParts | null {
  const words = text.split(/[^\p{L}\d]+/u)
  const mo = MONTH_NAMES.get(words.find((word) => MONTH_NAMES.has(word)) ?? '')
  const y = words.find((word) => /^\d{4}$/.test(word))
  const d = words.find((word) => /^\d{1,2}$/.test(word))
  return mo && d ? { y: y ? Number(y) : null, mo, d: Number(d) } : null
}

const isLeapYear = (year: number) => (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0

export function isCalendarDate({ y, mo, d }: DateParts): boolean {
  // A month outside 1 to 12 has no entry, so it gets 0 days and no day fits.
  const isDay = d >= 1 && d <= (DAYS_IN_MONTH[mo - 1] ?? 0)
  if (!isDay || y === null) return isDay
  // The table lets 29 February through, so a known year must also be a leap year.
  return y >= 1900 && y <= 2100 && (mo !== 2 || d < 29 || isLeapYear(y))
}
