/*
 * Checks how days, hours and periods are read from English and Swedish text, against one fixed
 * moment so that the results don't depend on the clock.
 */
import { TZDate } from '@date-fns/tz'
import { format } from 'date-fns'
import { expect, test } from 'vitest'
import { parseDay, parseHour, parsePeriod } from './parseTime.ts'

const ZONE = 'Europe/Stockholm'
/** A Thursday. */
const now = new TZDate(2026, 11, 24, 23, 30, ZONE)

// Covers dates that have passed this year and so move to 2027, "14/2" with the day first, and
// "31/2", which doesn't exist.
test.each([
  ['today', '2026-12-24'],
  ['i morgon bitti', '2026-12-25'],
  ['i övermorgon', '2026-12-26'],
  ['on Tuesday', '2026-12-29'],
  ['på torsdag', '2026-12-24'],
  ['next Monday', '2026-12-28'],
  ['nästa söndag', '2027-01-03'],
  ['Thursday 14 January', '2027-01-14'],
  ['den 3 mars', '2027-03-03'],
  ['March 3rd', '2027-03-03'],
  ['14/2', '2027-02-14'],
  ['2027-02-01', '2027-02-01'],
  ['31/2', undefined],
  ['shorter', undefined],
  ['marknaden 10 mars', '2027-03-10'],
])('"%s" is %s', (text, day) => {
  const parsed = parseDay(text, now)
  // The 00:00 shows that the 23:30 of `now` is dropped. If no day is found, both sides are
  // undefined.
  expect(parsed && format(parsed, 'yyyy-MM-dd HH:mm')).toBe(day && `${day} 00:00`)
})

// "25:10" is beyond the clock, and the number in "two posts" is no hour.
test.each([
  ['at 9', '9:0'],
  ['kl. 14.30', '14:30'],
  ['fredag 08:15', '8:15'],
  ['at 12 am', '0:0'],
  ['3pm', '15:0'],
  ['25:10', undefined],
  ['two posts', undefined],
])('the hour in "%s" is %s', (text, time) => {
  const parsed = parseHour(text)
  // Nothing is padded, so nine o'clock is "9:0".
  expect(parsed && `${parsed.hours}:${parsed.minutes}`).toBe(time)
})

// "Resten av veckan" still starts on Monday, and a question without a period runs from today to
// the same weekday next week.
test.each([
  ['What is planned this week?', '2026-12-21', '2026-12-27'],
  ['Vad står i kalendern nästa vecka?', '2026-12-28', '2027-01-03'],
  ['Vad händer resten av veckan?', '2026-12-21', '2026-12-27'],
  ['What is planned?', '2026-12-24', '2026-12-31'],
  ['Vad händer på lördag?', '2026-12-26', '2026-12-26'],
])('"%s" asks about %s to %s', (text, from, to) => {
  const period = parsePeriod(text, now)
  expect([format(period.from, 'yyyy-MM-dd'), format(period.to, 'yyyy-MM-dd')]).toEqual([from, to])
})
