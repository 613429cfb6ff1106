import { findNamedDay } from './findNamedDay.ts'

const anyOf = (words: string) => new RegExp(`(?<!\\p{L})(?:${words})(?!\\p{L})`, 'iu')

const CLOSED = anyOf('closed|shut|(?:semester)?stängt|stängda|stänger')
const REOPENS = anyOf('opens?|back|öppnar|öppet|öppna|tillbaka')
const SPAN = /\p{L}\s?[–-]\s?\p{L}|\s(?:to|through|till|until|t\.?o\.?m\.?)\s/iu

/** The indexes of the days on which the business is closed according to a text. */
export function findClosedDays(text: string, days: Date[]): number[] {
  if (!CLOSED.test(text)) return []
  const [said = ''] = text.split(REOPENS)
  const named = days.flatMap((day, index) => (findNamedDay(said, [day]) === 0 ? index : []))
  const [first = 0, last = 0] = [named[0], named.at(-1)]
  // "Closed Tuesday to Thursday" includes the days between.
  return named.length === 2 && SPAN.test(said)
    ? days.flatMap((_, index) => (index >= first && index <= last ? index : []))
    : named
}
