import { TZDate } from '@date-fns/tz'
import { addDays, format } from 'date-fns'
import { HOUR_MS } from '../../../shared/durations.ts'
import type { StepOf, TimeRange } from '../../../shared/flows/flow.ts'

/** Whether the local time is within the range, which may go over midnight. Equal times mean the whole day. */
export function isWithinRange({ from, to }: TimeRange, at: number, zone: string): boolean {
  const time = format(new TZDate(at, zone), 'HH:mm')
  return from < to ? time >= from && time < to : time >= from || time < to
}

type Delay = Omit<StepOf<'delay'>, 'type'>

const UNIT_MS = { minutes: 60_000, hours: HOUR_MS }

/**
 * Undefined if no time is allowed, as with the impossible hours 25:00 to 26:00. If only the weekdays are limited and
 * the end moves to a later day, it gets the time of day of `timeOfDayFrom`. For an auto-reply that continues late, this
 * is when it was due.
 */
export function findDelayEnd(
  { amount, unit, between, weekdays }: Delay,
  now: number,
  zone: string,
  timeOfDayFrom = now,
): Date | undefined {
  const start =
    unit === 'days' ? addDays(new TZDate(now, zone), amount) : new TZDate(now + amount * UNIT_MS[unit], zone)
  const hours = between && between.from !== between.to ? between : null
  const isAllowed = (time: TZDate) =>
    (!weekdays || weekdays.includes(time.getDay())) && (!hours || isWithinRange(hours, time.getTime(), zone))
  const startTime = hours?.from ?? format(new TZDate(timeOfDayFrom, zone), 'HH:mm')
  const [hour = 0, minute = 0] = startTime.split(':').map(Number)
  const [year, month, day] = [start.getFullYear(), start.getMonth(), start.getDate()]
  // Midnight is a possible end, too. With the hours 22:00 to 06:00 on Saturdays only, the first allowed time is
  // Saturday at 00:00.
  const possibleEnds = Array.from({ length: 8 }, (_, offset) => [
    ...(hours ? [new TZDate(year, month, day + offset, zone)] : []),
    new TZDate(year, month, day + offset, hour, minute, zone),
  ]).flat()
  const end = [start, ...possibleEnds].find((time) => time.getTime() >= start.getTime() && isAllowed(time))
  return end && new Date(end.getTime())
}
