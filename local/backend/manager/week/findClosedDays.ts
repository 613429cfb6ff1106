import { findNamedDay } from './findNamedDay.ts'

const buildWordPattern = (words: string) => new RegExp(`(?<!\\p{L})(?:${words})(?!\\p{L})`, 'iu')

const CLOSED = buildWordPattern('closed|shut|(?:semester)?stängt|stängda|stänger')
const REOPENS = buildWordPattern('opens?|back|öppnar|öppet|öppna|tillbaka')
const SPAN = /\p{L}\s?[–-]\s?\p{L}|\s(?:to|through|till|until|t\.?o\.?m\.?)\s/iu

/** Returns the indexes in `days` of the days on which the business is closed, according to `text`. */
export function findClosedDays(text: string, days: Date[]): number[] {
  if (!CLOSED.test(text)) return []
  const [closedPart = ''] = text.split(REOPENS)
  const named = days.flatMap((day, index) => (findNamedDay(closedPart, [day]) === 0 ? index : []))
  const [first = 0, last = 0] = [named[0], named.at(-1)]
  // "Closed Tuesday to Thursday" includes the days between.
  return named.length === 2 && SPAN.test(closedPart)
    ? days.flatMap((_, index) => (index >= first && index <= last ? index : []))
    : named
}
