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
  startOfHour,
  startOfMonth,
  startOfWeek,
} from 'date-fns'
import { parseDate } from '../../../shared/stored.ts'

/** A Date whose methods, such as `getHours()`, use its own time zone instead of the browser's. */
export type WallTime = Date

const WEEK = { weekStartsOn: 1 } as const

export const toDate = (value: unknown): Date | null => parseDate(value) ?? null

const createFormatter = (pattern: string) => (instant: Date | null | undefined, zone: string) => {
  const wall = instant && new TZDate(instant, zone)
  return wall && isValid(wall) ? format(wall, pattern) : ''
}

/** The value of a `datetime-local` input. */
export const formatLocalInput = createFormatter("yyyy-MM-dd'T'HH:mm")
export const formatTime = createFormatter('HH:mm')
export const formatDateTime = createFormatter('EEE d MMM, HH:mm')
export const formatDate = createFormatter('EEE d MMM')
export const formatDayKey = createFormatter('yyyy-MM-dd')

export const hourIn = (instant: Date | number, zone: string): number => new TZDate(+instant, zone).getHours()

/** In milliseconds. In zones such as India's, hours begin at half past the hour of UTC. */
export const startOfHourIn = (time: number, zone: string): number =>
  startOfHour(new TZDate(time, zone)).getTime()

/** Parses a text such as "2026-03-05T09:00". Returns null if it has another form, or a date such as 30 February. */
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

interface Range {
  from: Date
  to: Date
}

export function weekRange(instant: Date, zone: string): Range {
  const wall = new TZDate(instant, zone)
  return { from: toInstant(startOfWeek(wall, WEEK)), to: toInstant(endOfWeek(wall, WEEK)) }
}

interface MonthGrid extends Range {
  days: WallTime[]
  inMonth: (day: WallTime) => boolean
}

/** The calendar page for the month of `instant`: whole weeks, also with days of the months before and after. */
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
