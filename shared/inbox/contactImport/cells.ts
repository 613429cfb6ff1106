import { DAY_MS } from '../../durations.ts'
import { truncate } from '../../truncate.ts'
import { isCalendarDate } from '../dateParts.ts'
import { toText } from '../emailAddress.ts'
import { TAG_LENGTH } from '../tag.ts'
import { normalizeBirthday } from '../typedAnswers.ts'
import { NO_WORDS, YES_WORDS } from './consentWords.ts'
import { headerKey } from './headerKey.ts'
import type { ImportField } from './importTargets.ts'

const MAX_TAGS = 20

const IMPORT_MIN_YEAR = 1990
const EARLIEST_MS = Date.UTC(IMPORT_MIN_YEAR, 0, 1)

const ISO_DATE =
  /^(\d{4})-(\d{1,2})-(\d{1,2})(?:[T ](\d{1,2}):(\d{2})(?::(\d{2}))?(?:\.\d{1,6})?\s?(?:Z|UTC|GMT|([+-])(\d{2}):?(\d{2}))?)?$/i
const NUMERIC_DATE =
  /^(\d{1,2})([./-])(\d{1,2})\2(\d{4})(?:[ T,]{1,2}(\d{1,2}):(\d{2})(?::(\d{2}))?\s?(am|pm)?)?$/i

/**
 * Parses an ISO date, a numeric date such as 31/12/2024 or a Unix time to milliseconds since 1970. Null for other
 * texts, dates before 1990 and dates more than a day in the future.
 */
export function parseImportDate(cell: unknown, now: number): number | null {
  const time = parseTime(cell)
  return time !== null && time >= EARLIEST_MS && time <= now + DAY_MS ? time : null
}

function parseTime(cell: unknown): number | null {
  const text = toText(cell).trim().replace(/^'/, '')
  if (!text || text.length > 40) return null
  return parseIsoTime(text) ?? parseNumericTime(text) ?? parseTimestamp(text)
}

function parseTimestamp(text: string): number | null {
  if (!/^(?:\d{10}|\d{13})$/.test(text)) return null
  return Number(text) * (text.length === 10 ? 1000 : 1)
}

function parseIsoTime(text: string): number | null {
  const [match, year, month, day, hours = 0, minutes = 0, seconds = 0, sign, zoneHours, zoneMinutes] =
    ISO_DATE.exec(text) ?? []
  if (!match || !isCalendarDate({ y: Number(year), mo: Number(month), d: Number(day) })) return null
  const offset = sign ? (Number(zoneHours) * 60 + Number(zoneMinutes)) * (sign === '-' ? -60_000 : 60_000) : 0
  return (
    Date.UTC(Number(year), Number(month) - 1, Number(day), Number(hours), Number(minutes), Number(seconds)) -
    offset
  )
}

/** Reads 3/4/2024 and 3-4-2024 as 4 March, but 3.4.2024 as 3 April. A first number above 12 is always the day. */
function parseNumericTime(text: string): number | null {
  const [match, first, separator, second, year, hours = 0, minutes = 0, seconds = 0, amOrPm] =
    NUMERIC_DATE.exec(text) ?? []
  if (!match) return null
  const isDayFirst = separator === '.' || Number(first) > 12
  const [day, month] = (isDayFirst ? [first, second] : [second, first]).map(Number) as [number, number]
  const time = Date.UTC(
    Number(year),
    month - 1,
    day,
    convertTo24Hours(Number(hours), amOrPm?.toLowerCase()),
    Number(minutes),
    Number(seconds),
  )
  return isCalendarDate({ y: Number(year), mo: month, d: day }) && new Date(time).getUTCDate() === day
    ? time
    : null
}

const DAY_FIRST_DATE = /^\s*'?(?:1[3-9]|2\d|3[01])[/-](?:0?[1-9]|1[0-2])[/-]\d{4}/

/**
 * Whether the date can only begin with the day, such as 31/12/2024. If an imported file has one such date, its other
 * dates are read that way too: 3/4/2024 is 3 April.
 */
export const isCertainlyDayFirst = (cell: string | undefined): boolean => DAY_FIRST_DATE.test(cell ?? '')

/** Turns 3/4/2024 into 3.4.2024, which `parseImportDate` reads as 3 April. */
export const markDayFirst = (cell: string): string =>
  cell.replace(/^(\d{1,2})([/-])(0?[1-9]|1[0-2])\2(?=\d{4})/, '$1.$3.')

function convertTo24Hours(hours: number, amOrPm: string | undefined): number {
  if (amOrPm === 'pm' && hours < 12) return hours + 12
  return amOrPm === 'am' && hours === 12 ? 0 : hours
}

/** Unlike `parseImportDate`, accepts dates before 1990 and in the future, such as the end of a membership. */
export function importDay(cell: unknown): string | null {
  const time = parseTime(cell)
  return time === null ? null : new Date(time).toISOString().slice(0, 10)
}

/** `others` has the tags from other cells. The result begins with them. */
export function splitTags(cell: unknown, others: readonly string[] = []): string[] {
  const names = [...others]
  for (const piece of toText(cell).split(/[,;|]/)) {
    if (names.length >= MAX_TAGS) break
    // The lookbehind keeps this fast in a cell with many quotation marks.
    const unquoted = piece.includes('"') ? piece.trim().replace(/^"+|(?<!")"+$/g, '') : piece
    const name = truncate(unquoted.trim(), TAG_LENGTH)
    if (name && !names.includes(name)) names.push(name)
  }
  return names
}

/** Extracts the address from a cell that may also hold a name: `Ida <ida@example.com>`. */
export function emailCell(cell: unknown): string {
  const text = toText(cell).trim()
  const bracketed = text.endsWith('>') ? /<([^<>]{1,320})>$/.exec(text)?.[1] : undefined
  return (bracketed ?? text).replace(/^\s*mailto:/i, '').trim()
}

const OCTET = '(?:25[0-5]|2[0-4]\\d|[01]?\\d?\\d)'
const IP_4 = new RegExp(`^${OCTET}(?:\\.${OCTET}){3}$`)
const IP_6 = /^[0-9a-f:]{2,39}$/i

export function isIpAddress(cell: unknown): boolean {
  const text = toText(cell).trim()
  return text.includes(':') ? IP_6.test(text) : IP_4.test(text)
}

export function importPhone(cell: unknown): string | null {
  const text = toText(cell).trim()
  return /^[+\d(][\d\s()./-]{4,30}$/.test(text) && !isIpAddress(text) ? text : null
}

/** Reads 7/9 as 7 September, except in exports from Mailchimp, which writes the month first. */
export function importBirthday(cell: unknown, platform: string | null): string | null {
  const text = toText(cell).trim()
  if (/^\d{4}-\d\d-\d\d/.test(text)) return normalizeBirthday(text.slice(0, 10))
  const [, month = '', day = ''] = (platform === 'mailchimp' && /^(\d{1,2})\/(\d{1,2})$/.exec(text)) || []
  return normalizeBirthday(month ? `${month.padStart(2, '0')}-${day.padStart(2, '0')}` : text)
}

// "x" is a tick, "o" is short for "oui", and "s" for "sim".
const YES = new Set(['x', 'o', 's', ...YES_WORDS.split(' ')])
const NO = new Set(NO_WORDS.split(' '))

export function typedFieldValue(
  type: ImportField['type'],
  cell: unknown,
): string | number | boolean | undefined {
  const text = toText(cell).trim()
  if (!text) return undefined
  if (type === 'date') return importDay(text) ?? undefined
  if (type === 'number') {
    const number = Number(text.replace(/\s/g, '').replace(/,(\d+)$/, '.$1'))
    return Number.isFinite(number) ? number : undefined
  }
  if (type !== 'boolean') return truncate(text, 500)
  const word = headerKey(text)
  if (YES.has(word)) return true
  return NO.has(word) ? false : undefined
}
