/*
 * Reads days, hours and periods from English and Swedish text, and exports pattern strings with
 * which other code finds the same phrases inside longer ones. `parseDayAndHour` joins the results
 * of `parseDay` and `parseHour`, while `parsePeriod` tries a single day before most of the week
 * phrases. The caller passes `now`, and relative words count from it. In the parsers the first
 * match wins, so the order of the tests matters. The pattern strings use `\p{L}` and must be
 * compiled with the `u` flag.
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
import { findNamedDay } from './findNamedDay.ts'
import { oneOf } from './oneOf.ts'

/**
 * Without this option, date-fns starts the week on Sunday.
 */
const WEEK = { weekStartsOn: 1 } as const

/**
 * The position is the month number that dates use, counted from 0, so the order must stay:
 * `ma[jy]` at index 4 is May.
 */
const MONTHS = [
  'jan(?:uary|uari)?',
  'feb(?:ruary|ruari)?',
  'mar(?:ch|s)?',
  'apr(?:il)?',
  'ma[jy]',
  'jun[ei]?',
  'jul[yi]?',
  'aug(?:ust|usti)?',
  'sept?(?:ember)?',
  'o[ck]t(?:ober)?',
  'nov(?:ember)?',
  'dec(?:ember)?',
]

/**
 * Without the lookahead, "5 markets" would name 5 March.
 */
export const MONTH = `(?:${MONTHS.join('|')})(?!\\p{L})`

/**
 * The text is lowercased here, so the patterns must be written in lower case.
 */
const matches = (text: string, pattern: RegExp) => pattern.test(text.toLowerCase())

const isNext = (text: string) => matches(text, /\b(?:next|nästa)\s/)

/** "14 March" is the next 14 March, which may be today. */
export function parseDay(text: string, now: TZDate): Date | undefined {
  const today = startOfDay(now)
  // Must come before the next test, since "day after tomorrow" contains "tomorrow".
  if (matches(text, /day after tomorrow|i ?övermorgon/)) return addDays(today, 2)
  if (matches(text, /tomorrow|i ?morgon(?!\p{L})/u)) return addDays(today, 1)
  if (
    matches(
      text,
      /\btoday|tonight|this (?:morning|afternoon|evening)|\bi ?dag(?!\p{L})|i (?:för|efter)middag|i ?kväll/u,
    )
  )
    return today
  // "Next" counts from the coming Monday: on Thursday 24 December, "next Sunday" is 3 January, not
  // the 27th.
  const first = isNext(text) ? startOfWeek(addWeeks(today, 1), WEEK) : today
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(first, ahead))
  // A written date wins over a weekday, as in "Thursday 14 January". If no day is named, the index
  // is -1 and the result undefined.
  return parseDate(text.toLowerCase(), today) ?? days[findNamedDay(text, days)]
}

/**
 * Either the first two groups are filled or the last two. The final lookahead keeps "march 2027"
 * from being read as 20 March.
 */
const NAMED_DATE = new RegExp(
  `(?<!\\d)(\\d{1,2})(?:st|nd|rd|th|:e)? (${MONTH})|(?<!\\p{L})(${MONTH}) (\\d{1,2})(?!\\d)`,
  'u',
)

/** Parses "14 March", "March 14", "den 14 mars", "14/3" and "2027-03-14". */
function parseDate(text: string, today: Date): Date | undefined {
  const [, year, isoMonth, isoDay] = /(\d{4})-(\d\d)-(\d\d)/.exec(text) ?? []
  // Only this form has a year, so only here can the result lie in the past.
  if (year) return set(today, { year: +year, month: Number(isoMonth) - 1, date: Number(isoDay) })
  const [, shortDay, shortMonth] = /(?<!\d)(\d{1,2})\/(\d{1,2})(?!\d)/.exec(text) ?? []
  if (shortDay) return findNextDate(today, Number(shortMonth) - 1, Number(shortDay))
  const [, day, monthAfter, monthBefore, dayAfter] = NAMED_DATE.exec(text) ?? []
  const month = monthAfter ?? monthBefore
  if (!month) return undefined
  // `month` was matched by one of these names, so an index is always found.
  const monthIndex = MONTHS.findIndex((name) => new RegExp(`^${name}$`).test(month))
  return findNextDate(today, monthIndex, Number(day ?? dayAfter))
}

function findNextDate(today: Date, month: number, date: number): Date | undefined {
  const day = set(today, { month, date })
  // `set` rolls over: 31 February becomes 3 March, which is no longer the 31st and is refused.
  if (day.getDate() !== date || day.getMonth() !== month) return undefined
  return day < today ? set(today, { year: today.getFullYear() + 1, month, date }) : day
}

/**
 * The position plus one is the hour: "nine" is at index 8.
 */
const HOUR_NAMES = [
  'one|ett',
  'two|två',
  'three|tre',
  'four|fyra',
  'five|fem',
  'six|sex',
  'seven|sju',
  'eight|åtta',
  'nine|nio',
  'ten|tio',
  'eleven|elva',
  'twelve|noon|tolv',
]
const NUMBER = `(?:half(?: past)? |halv )?(?:\\d{1,2}|${HOUR_NAMES.join('|')})(?![\\p{L}\\d])`
/**
 * Optional after "at" or with written minutes, but a bare number needs it: "3pm" is an hour, "two
 * posts" is not.
 */
const PART_OF_DAY =
  "(?: o['’]?clock)?" +
  '(?: ?[ap]m(?!\\p{L})| in the (?:morning|afternoon|evening)| på (?:morgonen|förmiddagen|eftermiddagen|kvällen))'
/** Matches "at 9", "kl. 14.30", "10:30", "3pm", "half past two" and "8 in the morning". */
export const HOUR =
  `(?:(?:at|around|about|kl\\.?|klockan|vid|runt) ?(?:\\d{1,2}[:.]\\d\\d|${NUMBER}|\\d{1,2}(?=[ap]m))${PART_OF_DAY}?|` +
  `(?<!\\d)\\d{1,2}[:.]\\d\\d(?!\\d)${PART_OF_DAY}?|(?<!\\d)(?:${NUMBER}|\\d{1,2}(?=[ap]m))${PART_OF_DAY}|` +
  `(?:half(?: past)?|halv) ${NUMBER}|(?<=(?:to|till) )\\d{1,2}(?=\\W*$))`
const ANY_HOUR = new RegExp(`(?<!\\p{L})${HOUR}`, 'iu')

/**
 * Used if no hour is written out. The first match wins, so "lunch on Friday afternoon" is at 12.
 */
const PARTS_OF_DAY: [name: RegExp, hours: number][] = [
  [/lunch/i, 12],
  [/afternoon|eftermiddag/i, 15],
  [/evening|tonight|night|kväll/i, 18],
  [/tomorrow morning|(?:day|dag(?:en)?) (?:morning|morgon)|first thing|på morgonen/i, 8],
]

/** An hour from 1 to 6 is in the afternoon, unless the text says otherwise. */
export function parseHour(text: string): { hours: number; minutes: number } | undefined {
  // A text of only one or two digits, such as "9", also counts as an hour.
  const [words = ''] = ANY_HOUR.exec(text) ?? /^\d{1,2}$/.exec(text) ?? []
  if (!words) {
    const named = PARTS_OF_DAY.find(([name]) => name.test(text))
    return named && { hours: named[1], minutes: 0 }
  }
  const [, digits, minuteDigits] = /(\d{1,2})(?:[:.](\d\d))?/.exec(words) ?? []
  const named = HOUR_NAMES.findIndex((names) => new RegExp(`(?<!\\p{L})(?:${names})$`, 'iu').test(words)) + 1
  const hour = digits === undefined ? named : Number(digits)
  const isMorning = /am$|morning|morgon|förmiddag/i.test(words)
  const isAfternoon =
    /pm$|afternoon|evening|eftermiddag|kväll/i.test(words) ||
    /tonight|this (?:afternoon|evening)|i ?kväll/i.test(text)
  // Written minutes make the hour clear: "at 3" is 15:00, but "at 3.30" stays 3:30.
  const isUnclear = !isMorning && minuteDigits === undefined && hour < 7
  // The remainder handles twelve: "12 am" gives 0 and "12 pm" gives 0 + 12, while "3pm" gives 3 +
  // 12.
  const hours = isMorning || isAfternoon || isUnclear ? (hour % 12) + (isMorning ? 0 : 12) : hour
  const minutes = Number(minuteDigits ?? 0) + (/half /i.test(words) ? 30 : 0)
  if (hours > 23 || minutes > 59) return undefined
  // Swedish "halv tre" is half an hour before three: 3 becomes 15, and the result is 14:30.
  return /halv /i.test(words) ? { hours: hours - 1, minutes: 30 } : { hours, minutes }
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

/**
 * `kind` tells which wording was recognized. Calendar periods run from midnight to the end of a
 * day, but 'lastDays' ends and 'sevenDays' begins at the present moment.
 */
export interface Period {
  from: Date
  to: Date
  kind:
    | 'day'
    | 'todayAndTomorrow'
    | 'weekend'
    | 'lastWeek'
    | 'lastDays'
    | 'thisWeek'
    | 'nextWeek'
    | 'sevenDays'
}

const REFERS_TO_PAST =
  /(?<!\p{L})(?:did|went|last|lately|recently|yesterday|have (?:we|you|i) (?:posted|published)|gick|la|lade|lagt|skrev|postade|publicerade|förra|senaste?|sistone|i ?går|i \p{L}+dags)(?!\p{L})/u

/** If the text names no period: the next seven days or, for a question about the past, the last seven. */
export function parsePeriod(text: string, now: TZDate): Period {
  const isPast = matches(text, REFERS_TO_PAST)
  // `parseDay` only looks ahead, so yesterday is handled here.
  const named = matches(text, /yesterday|i ?går(?!\p{L})/u)
    ? subDays(startOfDay(now), 1)
    : parseDay(text, now)
  // Also because `parseDay` looks ahead: on Thursday 24 December, "What did we post on Monday?"
  // finds the 28th, which becomes the 21st.
  const day = named && isPast && named > now ? subWeeks(named, 1) : named
  // Must come before the single day, since `parseDay` finds only tomorrow in this phrase.
  if (matches(text, /(?:today and tomorrow|i ?dag och i ?morgon)(?!\p{L})/u))
    return { from: startOfDay(now), to: endOfDay(addDays(now, 1)), kind: 'todayAndTomorrow' }
  if (day) return { from: day, to: endOfDay(day), kind: 'day' }
  const monday = startOfWeek(now, WEEK)
  if (matches(text, /weekend|helgen/))
    return { from: addDays(monday, 5), to: endOfWeek(now, WEEK), kind: 'weekend' }
  if (matches(text, /last week|förra veckan/)) {
    const last = subWeeks(monday, 1)
    return { from: last, to: endOfWeek(last, WEEK), kind: 'lastWeek' }
  }
  if (isNext(text) && matches(text, /week|vecka/)) {
    const next = addWeeks(monday, 1)
    return { from: next, to: endOfWeek(next, WEEK), kind: 'nextWeek' }
  }
  if (isThisWeek(text)) return { from: monday, to: endOfWeek(now, WEEK), kind: 'thisWeek' }
  // Must follow "last week", in which "last" alone already refers to the past.
  if (isPast) return { from: subDays(now, 7), to: now, kind: 'lastDays' }
  return { from: now, to: addDays(now, 7), kind: 'sevenDays' }
}

/**
 * Short forms need the lookahead, or "mon" would match in "money". English "sat" and "sun" are
 * left out.
 */
export const WEEKDAY =
  '(?<!\\p{L})(?:(?:mon|tues|wednes|thurs|fri|satur|sun)day|(?:mon|tues?|weds?|thurs?|fri|mån|tis|ons|tors|fre|lör|sön)(?!\\p{L})|' +
  '(?:mån|tis|ons|tors|fre|lör|sön)dag(?:en)?)'
/**
 * Checks only the form, so "31/2" matches here although `parseDay` refuses it.
 */
const DATE =
  `(?:\\d{1,2}(?:st|nd|rd|th|:e)? ${MONTH}|${MONTH} \\d{1,2}(?:st|nd|rd|th)?|` +
  '\\d{1,2}/\\d{1,2}|\\d{4}-\\d\\d-\\d\\d)'
const RELATIVE_DAY =
  '(?:today|tonight|this (?:morning|afternoon|evening)|i ?kväll|i (?:för|efter)middag|' +
  'tomorrow|the day after tomorrow|i ?dag|i ?morgon|i ?övermorgon)'
/**
 * A weekday takes the date after it along, so "Friday 14 March" is one day.
 */
export const DAY =
  `(?:(?:on|på) )?(?:(?:next|this|nästa|the|den) )?(?:${RELATIVE_DAY}|${WEEKDAY}(?: (?:den )?${DATE})?|${DATE})` +
  '(?: (?:next week|nästa vecka))?'

/**
 * `WHEN` allows this both after the day and at the very end, as in "Saturday at 10 instead".
 */
const INSTEAD = '(?: (?:instead|i ?stället))?'

const PART_OF_NAMED_DAY = `(?:(?:at|vid|till|på) )?${oneOf(
  'morning|afternoon|evening|night|lunch(?:time)?',
  'bitti|morgon(?:en)?|eftermiddag(?:en)?|kväll(?:en)?',
)}`

/** Matches "to Saturday instead at 10", "tomorrow evening" and "in the morning". */
export const WHEN = `(?:(?:to|for|till) )?(?<when>${oneOf(
  '(?:in the |på )(?:morning|afternoon|evening|morgonen|eftermiddagen|kvällen)',
  `${DAY}(?: ${PART_OF_NAMED_DAY})?${INSTEAD}(?: ${HOUR})?`,
  `${HOUR}(?: ${DAY})?`,
)})${INSTEAD}`

/**
 * With the `g` flag, `match` returns every day found, so its length is the count. "Monday and
 * Friday" gives 2.
 */
const DAYS = new RegExp(`(?<![\\p{L}\\d])${DAY}(?![\\p{L}\\d])`, 'giu')

/**
 * Has no `g` flag, since `test` would then remember its position between calls.
 */
const ANY_WEEKDAY = new RegExp(WEEKDAY, 'iu')

export const namesWeekday = (words: string): boolean => ANY_WEEKDAY.test(words)

export const countNamedDays = (words: string): number => words.match(DAYS)?.length ?? 0
