/*
 * Turns Swedish and English phrases about time into dates, hours and periods, counted from the
 * `now` that the caller passes in. `parseDay` and `parseHour` read the same text independently,
 * and `parseDayAndHour` merges their results. `parsePeriod` builds on `parseDay` and tries the
 * week phrases only when no day is found. The string constants are pieces of patterns that are put
 * together into larger ones, so a change in one alters those that embed it.
 */
import type { TZDate } from '@date-fns/tz'
import {
  addDays,
  addWeeks,
  endOfDay,
  endOfWeek,
  set,
  startOfDay,
  startOfWeek,
  subDays,
  subWeeks,
} from 'date-fns'
import { findNamedDay } from '../week/findNamedDay.ts'

const WEEK = { weekStartsOn: 1 } as const

/**
 * The position is the zero-based month that date-fns expects, so the order matters. An entry
 * matches the start of the word in both languages: `ma[jy]` takes "May" and "maj".
 */
const MONTHS = ['jan', 'feb', 'mar', 'apr', 'ma[jy]', 'jun', 'jul', 'aug', 'sep', 'o[ck]t', 'nov', 'dec']

const MONTH = `(?:${MONTHS.join('|')})\\p{L}*`

/**
 * The text is lowercased here, so patterns must be written in lower case. They must not have the
 * `g` flag, since `test` would then remember its position between calls.
 */
const matches = (text: string, pattern: RegExp) => pattern.test(text.toLowerCase())

const isNext = (text: string) => matches(text, /\b(?:next|nästa)\s/)

/** "14 March" is the next 14 March, which may be today. */
export function parseDay(text: string, now: TZDate): Date | undefined {
  const today = startOfDay(now)
  // Must come before the next check, because "day after tomorrow" also contains "tomorrow".
  if (matches(text, /day after tomorrow|i ?övermorgon/)) return addDays(today, 2)
  if (matches(text, /tomorrow|i ?morgon(?!\p{L})/u)) return addDays(today, 1)
  if (matches(text, /\btoday|tonight|\bi ?dag(?!\p{L})|i ?kväll/u)) return today
  // On Wednesday 11 March, "Friday" is looked up in 11–17 March and gives the 13th, while "next
  // Friday" is looked up in 16–22 March and gives the 20th.
  const first = isNext(text) ? startOfWeek(addWeeks(today, 1), WEEK) : today
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(first, ahead))
  // A written date wins over a weekday, so "Friday 14 March" is 14 March whatever weekday that is.
  return parseDate(text.toLowerCase(), today) ?? days[findNamedDay(text, days)]
}

const NAMED_DATE = new RegExp(
  `(?<!\\d)(\\d{1,2})(?:st|nd|rd|th|:e)? (${MONTH})|(?<!\\p{L})(${MONTH}) (\\d{1,2})(?!\\d)`,
  'u',
)

/** Parses "14 March", "March 14", "den 14 mars", "14/3" and "2027-03-14". */
function parseDate(text: string, today: Date): Date | undefined {
  const [, year, isoMonth, isoDay] = /(\d{4})-(\d\d)-(\d\d)/.exec(text) ?? []
  if (year) return set(today, { year: +year, month: Number(isoMonth) - 1, date: Number(isoDay) })
  const [, shortDay, shortMonth] = /(?<!\d)(\d{1,2})\/(\d{1,2})(?!\d)/.exec(text) ?? []
  if (shortDay) return findNextDate(today, Number(shortMonth) - 1, Number(shortDay))
  const [, day, monthAfter, monthBefore, dayAfter] = NAMED_DATE.exec(text) ?? []
  const month = monthAfter ?? monthBefore
  if (!month) return undefined
  const monthIndex = MONTHS.findIndex((name) => new RegExp(`^${name}`).test(month))
  return findNextDate(today, monthIndex, Number(day ?? dayAfter))
}

function findNextDate(today: Date, month: number, date: number): Date | undefined {
  const day = set(today, { month, date })
  // `set` rolls an impossible date over, such as 31/2 into March, so a changed day or month means
  // that the date doesn't exist.
  if (day.getDate() !== date || day.getMonth() !== month) return undefined
  return day < today ? set(today, { year: today.getFullYear() + 1, month, date }) : day
}

/** Parses "10:30", "kl 9", "at 9", "9 am" and "3pm". */
export function parseHour(text: string): { hours: number; minutes: number } | undefined {
  // The form with minutes goes first, or "at 9:30" would be read as "at 9". The empty groups keep
  // the minutes in group 2 and am or pm in group 3 for all three patterns.
  const found =
    /(?<!\d)(\d{1,2})[:.](\d\d)(?!\d)(?:\s*([ap])m)?/i.exec(text) ??
    /\b(?:at|kl\.?|klockan)\s*(\d{1,2})(?!\d)()(?:\s*([ap])m)?/i.exec(text) ??
    /(?<!\d)(\d{1,2})()\s*([ap])m\b/i.exec(text)
  if (!found) return undefined
  // "At 5" means 17:00, but "at 9" means 9:00.
  const isEvening = /^at\s*[1-6]$/i.test(found[0].trim())
  const amOrPm = found[3]?.toLowerCase() ?? (isEvening ? 'p' : undefined)
  // `% 12` turns 12 am into 0 and leaves 12 pm at 0 + 12 = 12, while 3 pm becomes 3 + 12 = 15.
  const hours = amOrPm ? (Number(found[1]) % 12) + (amOrPm === 'p' ? 12 : 0) : Number(found[1])
  const minutes = Number(found[2] || 0)
  return hours < 24 && minutes < 60 ? { hours, minutes } : undefined
}

const DEFAULT_TIME = { hours: 10, minutes: 0 }

/**
 * `planned` is the post's present time: "Friday" keeps its hour, and "at 9" its day. Without it, "Friday" means 10:00,
 * and "at 9" means today.
 */
export function parseDayAndHour(text: string, now: TZDate, planned?: Date): Date | undefined {
  const [day, hour] = [parseDay(text, now), parseHour(text)]
  if (!day && !hour) return undefined
  const defaultTime = planned ? { hours: planned.getHours(), minutes: planned.getMinutes() } : DEFAULT_TIME
  return set(day ?? planned ?? now, { ...(hour ?? defaultTime), seconds: 0, milliseconds: 0 })
}

export const isThisWeek = (text: string): boolean =>
  matches(text, /this week|rest of the week|i veckan|denna vecka|den här veckan|resten av veckan|veckan ut/)

export interface Period {
  from: Date
  to: Date
  kind: 'day' | 'lastWeek' | 'lastDays' | 'thisWeek' | 'nextWeek' | 'sevenDays'
}

const REFERS_TO_PAST =
  /(?<!\p{L})(?:did|went|last|lately|recently|yesterday|have (?:we|you|i) (?:posted|published)|gick|la|lade|lagt|skrev|postade|publicerade|förra|senaste?|sistone|i ?går|i \p{L}+dags)(?!\p{L})/u

/** If the text names no period: the next seven days or, for a question about the past, the last seven. */
export function parsePeriod(text: string, now: TZDate): Period {
  const isPast = matches(text, REFERS_TO_PAST)
  const named = matches(text, /yesterday|i ?går(?!\p{L})/u)
    ? subDays(startOfDay(now), 1)
    : parseDay(text, now)
  // `parseDay` looks ahead, so on a Wednesday "how did Friday go" first gives the coming Friday,
  // and a week is taken off. Today's midnight is not after `now`, so today stays.
  const day = named && isPast && named > now ? subWeeks(named, 1) : named
  if (day) return { from: day, to: endOfDay(day), kind: 'day' }
  const monday = startOfWeek(now, WEEK)
  if (matches(text, /last week|förra veckan/)) {
    const last = subWeeks(monday, 1)
    return { from: last, to: endOfWeek(last, WEEK), kind: 'lastWeek' }
  }
  if (isNext(text) && matches(text, /week|vecka/)) {
    const next = addWeeks(monday, 1)
    return { from: next, to: endOfWeek(next, WEEK), kind: 'nextWeek' }
  }
  if (isThisWeek(text)) return { from: monday, to: endOfWeek(now, WEEK), kind: 'thisWeek' }
  if (isPast) return { from: subDays(now, 7), to: now, kind: 'lastDays' }
  return { from: now, to: addDays(now, 7), kind: 'sevenDays' }
}

const WEEKDAY =
  '(?:(?:mon|tues|wednes|thurs|fri|satur|sun)day|(?:mån|tis|ons|tors|fre|lör|sön)(?:dag(?:en)?)?)'
/**
 * Contains `\p{L}` through `MONTH`, so a RegExp built from this or from `DAY` needs the `u` flag.
 */
const DATE =
  `(?:\\d{1,2}(?:st|nd|rd|th|:e)? ${MONTH}|${MONTH} \\d{1,2}(?:st|nd|rd|th)?|` +
  '\\d{1,2}/\\d{1,2}|\\d{4}-\\d\\d-\\d\\d)'
const RELATIVE_DAY = '(?:today|tomorrow|the day after tomorrow|i ?dag|i ?morgon|i ?övermorgon)'
export const DAY =
  `(?:(?:on|på) )?(?:(?:next|this|nästa|the|den) )?(?:${RELATIVE_DAY}|${WEEKDAY}(?: (?:den )?${DATE})?|${DATE})` +
  '(?: (?:next week|nästa vecka))?'

const HOUR =
  '(?:(?:at|kl\\.?|klockan) ?\\d{1,2}(?:[:.]\\d\\d)?(?: ?[ap]m)?|\\d{1,2}[:.]\\d\\d(?: ?[ap]m)?|\\d{1,2} ?[ap]m)'
/** Matches "every Friday at 9". */
export const EVERY =
  '(?:every|each|varje) (?:(?:single|other|ny|annan) )?(?:day|morning|evening|week|month|dag|morgon|kväll|vecka|månad|' +
  `${WEEKDAY})(?:(?: |, )${HOUR})?`

const INSTEAD = '(?: (?:instead|i ?stället))?'

/** Matches "to Saturday instead at 10". */
export const WHEN = `(?:(?:to|for|till) )?(?<when>${DAY}(?: morning| bitti)?${INSTEAD}(?: ${HOUR})?|${HOUR}(?: ${DAY})?)${INSTEAD}`

/**
 * The `g` flag makes `match` return all the days. A weekday with its date is one match, so "Friday
 * 14 March and Monday" counts as 2.
 */
const DAYS = new RegExp(`(?<![\\p{L}\\d])${DAY}(?![\\p{L}\\d])`, 'giu')

const ANY_WEEKDAY = new RegExp(WEEKDAY, 'iu')

export const namesWeekday = (words: string): boolean => ANY_WEEKDAY.test(words)

export const countNamedDays = (words: string): number => words.match(DAYS)?.length ?? 0
