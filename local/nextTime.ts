import { TZDate, tzOffset } from '@date-fns/tz'
import { MINUTE_MS } from '../shared/durations.ts'

interface TimeOfDay {
  hour: number
  minute: number
}

/** No month is without one of the days that people can choose. */
const MOST_DAYS = 62

/** When a zone's clock next comes to that time on a day that fits. */
export function nextTime(
  now: number,
  zone: string,
  { hour, minute }: TimeOfDay,
  fits: (day: Date) => boolean,
): Date {
  const today = new TZDate(now, zone)
  for (let offset = 0; offset < MOST_DAYS; offset++) {
    // Noon is on its own day wherever this runs.
    const day = new Date(today.getFullYear(), today.getMonth(), today.getDate() + offset, 12)
    if (!fits(day)) continue
    const moment = momentOf(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate(), hour, minute), zone)
    if (moment > now) return new Date(moment)
  }
  throw new Error('No day fits.')
}

const MOST_EASTERN_MS = 14 * 60 * MINUTE_MS
/** Every clock is changed at a quarter of an hour. */
const STEP_MS = 15 * MINUTE_MS

/**
 * The first moment at which the zone's clock has come to a time, which is given as if it were UTC. In spring a clock
 * leaps over some times, and in autumn it shows some twice.
 */
function momentOf(wallTime: number, zone: string): number {
  let moment = wallTime - MOST_EASTERN_MS
  while (moment + tzOffset(zone, new Date(moment)) * MINUTE_MS < wallTime) moment += STEP_MS
  return moment
}
