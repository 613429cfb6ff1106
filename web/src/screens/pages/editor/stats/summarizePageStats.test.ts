/*
 * Summarises three recorded days within a range of thirty, and checks the range, the totals and
 * the order of the links.
 */
import { expect, test } from 'vitest'
import { normalizePageDayStats } from '../../../../../../shared/pages/pageDayStats.ts'
import { firstShownDay, summarizePageStats } from './summarizePageStats.ts'

/**
 * `views` and `clicks` are loosely typed so that a test can pass in malformed counts.
 */
const dayOf = (day: string, views: unknown, clicks: object = {}) =>
  normalizePageDayStats({ day, views, clicks }, day)

test('the last thirty days are shown, and each link is counted over all of them', () => {
  const firstDay = firstShownDay(Date.parse('2026-03-01T00:10:00Z'))
  expect(firstDay).toBe('2026-01-31')
  const { days, views, taps, links } = summarizePageStats(
    [
      dayOf('2026-01-31', 4, { top: { b: 1 }, pics: { i: 2 } }),
      dayOf('2026-02-10', 'many', { top: { b: 1, odd: 'x' } }),
      dayOf('2026-03-01', 3, { top: { b: 2 } }),
    ],
    firstDay,
  )
  expect([days.length, days[0], days.at(-1)]).toEqual([
    30,
    { day: '2026-01-31', views: 4, taps: 3 },
    { day: '2026-03-01', views: 3, taps: 2 },
  ])
  // The malformed "many" and "x" count as nothing: 4 + 0 + 3 views, and 3 + 1 + 2 taps.
  expect([views, taps]).toEqual([7, 6])
  expect(links).toEqual([
    { blockId: 'top', itemId: 'b', count: 4 },
    { blockId: 'pics', itemId: 'i', count: 2 },
  ])
})
