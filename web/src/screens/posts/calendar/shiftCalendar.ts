import { TZDate } from '@date-fns/tz'
import { addDays, addMonths } from 'date-fns'

export type CalendarView = 'week' | 'month'

/** The time of day stays the same when daylight saving time begins or ends. */
export function shiftCalendar(anchor: Date, view: CalendarView, steps: -1 | 1, zone: string): Date {
  const wall = new TZDate(anchor, zone)
  const moved = view === 'week' ? addDays(wall, 7 * steps) : addMonths(wall, steps)
  return new Date(moved.getTime())
}
