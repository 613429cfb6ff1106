/*
 * Checks the conversions between instants and wall clocks, mostly in Stockholm, which is one hour
 * ahead of UTC in winter and two in summer. Inputs and expected instants are written in UTC
 * through `instant`, so they mean the same on every device.
 */
import { expect, test } from 'vitest'
import {
  formatDate,
  formatDateTime,
  formatLocalInput,
  isSameDayInZone,
  monthGrid,
  moveToDay,
  nowInZone,
  parseLocalInput,
  startOfHourIn,
  toDate,
  weekDays,
  weekRange,
} from './time.ts'

const STOCKHOLM = 'Europe/Stockholm'
/**
 * Without the `Z`, a text with a time would be read in the zone of the device.
 */
const instant = (text: string) => new Date(`${text}Z`)

test('toDate reads every format of stored times, and nothing else', () => {
  const date = instant('2026-03-05T08:00')
  expect(toDate({ toMillis: () => date.getTime() })).toEqual(date)
  expect(toDate(date.getTime())).toEqual(date)
  // Zero counts as no time, not as the start of 1970.
  expect([0, '', 'soon', null, {}].map(toDate)).toEqual([null, null, null, null, null])
})

test('an input shows and reads the wall clock of the zone', () => {
  const nine = instant('2026-03-05T08:00')
  expect(formatLocalInput(nine, STOCKHOLM)).toBe('2026-03-05T09:00')
  expect(parseLocalInput('2026-03-05T09:00', STOCKHOLM)).toEqual(nine)
  // 31 February would roll over to 3 March, so the parser compares the month and day with the
  // text.
  expect(['', 'soon', '2026-02-31T09:00'].map((text) => parseLocalInput(text, STOCKHOLM))).toEqual([
    null,
    null,
    null,
  ])
  expect(formatDateTime(nine, STOCKHOLM)).toBe('Thu 5 Mar, 09:00')
  expect(formatDateTime(null, STOCKHOLM)).toBe('')
})

test('late on a Sunday in UTC is still that week in Stockholm', () => {
  // This is 23:30 in Stockholm, half an hour before the next week begins there.
  const sunday = instant('2026-03-01T22:30')
  expect(weekRange(sunday, STOCKHOLM)).toEqual({
    from: instant('2026-02-22T23:00'),
    to: instant('2026-03-01T22:59:59.999'),
  })
  expect(weekDays(sunday, STOCKHOLM).map((day) => formatDate(day, STOCKHOLM))).toEqual([
    'Mon 23 Feb',
    'Tue 24 Feb',
    'Wed 25 Feb',
    'Thu 26 Feb',
    'Fri 27 Feb',
    'Sat 28 Feb',
    'Sun 1 Mar',
  ])
})

// February 2027 fills exactly four weeks, from a Monday to a Sunday. In the last case it is
// already 00:30 on 1 November in Stockholm, so the page is November's.
test.each([
  ['2027-02-10T12:00', 28, 'Mon 1 Feb', 'Sun 28 Feb'],
  ['2026-03-10T12:00', 42, 'Mon 23 Feb', 'Sun 5 Apr'],
  ['2026-10-31T23:30', 42, 'Mon 26 Oct', 'Sun 6 Dec'],
])('the month of %s takes %i days', (text, length, first, last) => {
  const { days, inMonth, from, to } = monthGrid(instant(text), STOCKHOLM)
  expect(days).toHaveLength(length)
  expect([formatDate(days[0], STOCKHOLM), formatDate(days.at(-1), STOCKHOLM)]).toEqual([first, last])
  expect([formatDateTime(from, STOCKHOLM), formatDateTime(to, STOCKHOLM)]).toEqual([
    `${first}, 00:00`,
    `${last}, 23:59`,
  ])
  expect(days.filter(inMonth).length).toBeGreaterThanOrEqual(28)
})

test('a post keeps its time of day when it moves across a change of the clocks', () => {
  const before = instant('2026-03-27T13:35:20')
  const [, , , , , , sunday] = weekDays(before, STOCKHOLM)
  const moved = moveToDay(before, sunday as Date, STOCKHOLM)
  // 13:35 UTC is 14:35 in Stockholm. On the Sunday the clocks have gone forward, so 14:35 there is
  // 12:35 UTC. The seconds are dropped.
  expect(moved).toEqual(instant('2026-03-29T12:35'))
  expect(isSameDayInZone(moved, sunday as Date, STOCKHOLM)).toBe(true)
  expect(isSameDayInZone(null, sunday as Date, STOCKHOLM)).toBe(false)
})

test('now is the wall clock of the zone, not of the device', () => {
  expect(nowInZone('Pacific/Kiritimati').getHours()).toBe((new Date().getUTCHours() + 14) % 24)
})

test('just after midnight in India, the hour began at midnight there', () => {
  // 18:40 UTC is 00:10 in India, which is 5:30 ahead.
  expect(startOfHourIn(+instant('2026-03-04T18:40:20'), 'Asia/Kolkata')).toBe(+instant('2026-03-04T18:30'))
})
