import { format, isWeekend } from 'date-fns'
import { enGB } from 'date-fns/locale/en-GB'
import { sv } from 'date-fns/locale/sv'

/**
 * Patterns for the ways to write a day in English and Swedish: "Thursday", "torsdagen", "tors", "24 December", "24/12".
 */
const listDayPatterns = (day: Date): string[] => [
  ...[enGB, sv].flatMap((locale) =>
    ['EEEE', 'd MMMM', 'MMMM d'].map((pattern) => format(day, pattern, { locale })),
  ),
  `${format(day, 'EEE', { locale: sv })}(?!\\p{L})`,
  // "Sun" and "sat" are usually other words.
  ...(isWeekend(day) ? [] : [`${format(day, 'EEE', { locale: enGB })}(?:s|r|rs)?(?!\\p{L})`]),
  format(day, 'd/M'),
]

/** The index in `days` of the day that a text names first, or -1. */
export function findNamedDay(text: string, days: Date[]): number {
  const indexes = days.map((day) =>
    text.search(new RegExp(`(?<![\\p{L}\\d])(?:${listDayPatterns(day).join('|')})(?!\\d)`, 'iu')),
  )
  return indexes.indexOf(Math.min(...indexes.filter((index) => index >= 0)))
}
