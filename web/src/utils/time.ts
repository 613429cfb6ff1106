import { TZDate, tz } from '@date-fns/tz'
import {
  addDays,
  eachDayOfInterval,
  endOfMonth,
  endOfWeek,
  format,
  isSameDay,
  isSameMonth,
  isValid,
  startOfMonth,
  startOfWeek,
} from 'date-fns'
import { timeOf } from '../../../shared/stored.ts'

/**
 * A wall clock's date and time in some zone: a date whose own fields (`getHours()` …) are the zone's. Calendar
 * days are wall times at midnight.
 */
export type WallTime = Date

const WEEK = { weekStartsOn: 1 } as const

/** The instant of a stored time, in any of its forms. */
export const toDate = (value: unknown): Date | null => timeOf(value) ?? null

/** An instant that no calendar has, such as one out of a mistyped address, reads as none. */
const formatter = (pattern: string) => (instant: Date | null | undefined, zone: string) => {
  const wall = instant && new TZDate(instant, zone)
  return wall && isValid(wall) ? format(wall, pattern) : ''
}

/** The value of a date-and-time input. */
export const formatLocalInput = formatter("yyyy-MM-dd'T'HH:mm")
export const formatTime = formatter('HH:mm')
export const formatDateTime = formatter('EEE d MMM, HH:mm')
export const formatDate = formatter('EEE d MMM')
/** Names a calendar day; the same for every instant on it. */
export const formatDayKey = formatter('yyyy-MM-dd')

/** The hour of the day, as the zone's clocks show it. */
export const hourIn = (instant: Date | number, zone: string): number => new TZDate(+instant, zone).getHours()

/** Reads what `formatLocalInput` writes. */
export function parseLocalInput(text: string, zone: string): Date | null {
  const parts = /^(\d{4})-(\d{2})-(\d{2})T(\d{2}):(\d{2})/.exec(text)?.slice(1).map(Number)
  if (!parts) return null
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0] = parts
  const wall = new TZDate(year, month - 1, day, hour, minute, zone)
  return wall.getMonth() === month - 1 && wall.getDate() === day ? new Date(wall.getTime()) : null
}

export function weekDays(instant: Date, zone: string): WallTime[] {
  const monday = startOfWeek(new TZDate(instant, zone), WEEK)
  return Array.from({ length: 7 }, (_, index) => addDays(monday, index))
}

export interface Range {
  from: Date
  to: Date
}

export function weekRange(instant: Date, zone: string): Range {
  const wall = new TZDate(instant, zone)
  return { from: toInstant(startOfWeek(wall, WEEK)), to: toInstant(endOfWeek(wall, WEEK)) }
}

export interface MonthGrid extends Range {
  days: WallTime[]
  inMonth: (day: WallTime) => boolean
}

/** Whole weeks that hold the month of the instant. */
export function monthGrid(instant: Date, zone: string): MonthGrid {
  const wall = new TZDate(instant, zone)
  const start = startOfWeek(startOfMonth(wall), WEEK)
  const end = endOfWeek(endOfMonth(wall), WEEK)
  return {
    days: eachDayOfInterval({ start, end }, { in: tz(zone) }),
    inMonth: (day) => isSameMonth(day, wall),
    from: toInstant(start),
    to: toInstant(end),
  }
}

export function isSameDayInZone(instant: Date | null | undefined, day: WallTime, zone: string): boolean {
  return instant ? isSameDay(new TZDate(instant, zone), day) : false
}

/** The same time of day on another day, whatever the clocks did in between. */
export function moveToDay(instant: Date, day: WallTime, zone: string): Date {
  const wall = new TZDate(instant, zone)
  const moved = new TZDate(
    day.getFullYear(),
    day.getMonth(),
    day.getDate(),
    wall.getHours(),
    wall.getMinutes(),
    zone,
  )
  return toInstant(moved)
}

export function nowInZone(zone: string): WallTime {
  return TZDate.tz(zone)
}

const toInstant = (wall: Date) => new Date(wall.getTime())
