/*
 * Turns a page's daily records into what the statistics panel draws: thirty days in order, their
 * totals, and the taps on each link with the most tapped first.
 */
import { DAY_MS } from '../../../../../../shared/durations.ts'
import { isoDay } from '../../../../../../shared/pages/address/pageAddress.ts'
import type { PageDayStats } from '../../../../../../shared/pages/pageDayStats.ts'

const DAYS = 30

/**
 * Today is one of the thirty days, so the first is 29 days back: for 1 March 2026 it is 31
 * January.
 */
export const firstShownDay = (now = Date.now()): string => isoDay(now - (DAYS - 1) * DAY_MS)

export interface LinkTaps {
  blockId: string
  itemId: string
  count: number
}

const listTaps = ({ clicks }: PageDayStats): LinkTaps[] =>
  Object.entries(clicks).flatMap(([blockId, items]) =>
    Object.entries(items).map(([itemId, count]) => ({ blockId, itemId, count })),
  )

const sumTaps = (counts: { count: number }[]): number => counts.reduce((sum, { count }) => sum + count, 0)

export function summarizePageStats(stats: readonly PageDayStats[], firstDay: string) {
  // A day without a record still gets an entry with zeros, which keeps the chart free of gaps.
  const days = Array.from({ length: DAYS }, (_, index) => {
    const day = isoDay(Date.parse(firstDay) + index * DAY_MS)
    const counted = stats.find((one) => one.day === day)
    return { day, views: counted?.views ?? 0, taps: counted ? sumTaps(listTaps(counted)) : 0 }
  })
  // Counts every record passed in, whereas the totals cover only the thirty days.
  const links = new Map<string, LinkTaps>()
  for (const taps of stats.flatMap(listTaps)) {
    const key = `${taps.blockId} ${taps.itemId}`
    links.set(key, { ...taps, count: taps.count + (links.get(key)?.count ?? 0) })
  }
  return {
    days,
    views: days.reduce((sum, { views }) => sum + views, 0),
    taps: days.reduce((sum, { taps }) => sum + taps, 0),
    links: [...links.values()].sort((a, b) => b.count - a.count),
  }
}
