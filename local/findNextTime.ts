import { TZDate, tzOffset } from '@date-fns/tz'
import { MINUTE_MS } from '../shared/durations.ts'

interface TimeOfDay {
  hour: number
  minute: number
}

/** How many days are searched. Two months are enough for a monthly schedule. */
const MAX_DAYS = 62

export function findNextTime(
  now: number,
  zone: string,
  { hour, minute }: TimeOfDay,
  isAllowedDay: (day: Date) => boolean,
): Date {
  const today = new TZDate(now, zone)
  for (let offset = 0; offset < MAX_DAYS; offset++) {
    // Noon, since some time zones skip midnight when their clocks go forward.
    const day = new Date(today.getFullYear(), today.getMonth(), today.getDate() + offset, 12)
    if (!isAllowedDay(day)) continue
    const moment = findMoment(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate(), hour, minute), zone)
    if (moment > now) return new Date(moment)
  }
  throw new Error('No day fits.')
}

/** No time zone is further ahead of UTC. */
const MAX_OFFSET_MS = 14 * 60 * MINUTE_MS
/** Every time zone's offset from UTC is a multiple of this. */
const STEP_MS = 15 * MINUTE_MS

/**
 * Finds the moment when clocks in `zone` show `wallTime`, a local time that is given as if it were UTC. If they go back
 * and show it twice, this is the first moment. If they go forward and skip it, this is right after the gap.
 */
function findMoment(wallTime: number, zone: string): number {
  let moment = wallTime - MAX_OFFSET_MS
  while (moment + tzOffset(zone, new Date(moment)) * MINUTE_MS < wallTime) moment += STEP_MS
  return moment
}
