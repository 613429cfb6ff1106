/*
 * Turns maps from day to number into sorted points, and calculates growth and averages from these.
 * Dates are compared as text, which matches their order in time only in the form "2026-09-01".
 */
import { roundHalfUp } from '../roundHalfUp.ts'
import type { DayMap } from './analytics.ts'

export interface DayPoint {
  date: string
  value: number
}

export const seriesPoints = (map: DayMap | null | undefined, since = ''): DayPoint[] =>
  Object.keys(map ?? {})
    .filter((date) => date >= since)
    .sort()
    .map((date) => ({ date, value: map?.[date] ?? 0 }))

interface FollowerChange {
  now: number | null
  before: number | null
  change: number | null
  /** The day of `before`. Differs from the requested day if the numbers start later or have a gap. */
  sinceDate: string | null
}

export function followerChange(map: DayMap | null | undefined, since: string): FollowerChange {
  const points = seriesPoints(map)
  const last = points.at(-1)
  // If no day is early enough, growth is measured from the first known day.
  const base = points.findLast(({ date }) => date <= since) ?? points[0]
  // Compares objects, not values: two days with equal counts still give a change of 0.
  if (!last || !base || base === last) {
    return { now: last?.value ?? null, before: null, change: null, sinceDate: null }
  }
  return { now: last.value, before: base.value, change: last.value - base.value, sinceDate: base.date }
}

export function averageSince(map: DayMap | null | undefined, since: string): number | null {
  const points = seriesPoints(map, since)
  if (points.length === 0) return null
  return roundHalfUp(points.reduce((sum, { value }) => sum + value, 0) / points.length)
}

interface DayMaps {
  followers: DayMap
  reach: DayMap
}

interface DailyPoint {
  date: string
  followers?: number | null
  reach?: DayPoint[] | null
}

/**
 * Returns new maps instead of changing `series`. New values replace those of the same day, and
 * missing ones leave the map as it is.
 */
export function foldDailySnapshot(series: DayMaps, { date, followers, reach }: DailyPoint): DayMaps {
  return {
    followers: typeof followers === 'number' ? { ...series.followers, [date]: followers } : series.followers,
    reach: reach
      ? { ...series.reach, ...Object.fromEntries(reach.map((day) => [day.date, day.value])) }
      : series.reach,
  }
}
