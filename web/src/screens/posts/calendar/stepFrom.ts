import { TZDate } from '@date-fns/tz'
import { addDays, addMonths } from 'date-fns'

export type CalendarView = 'week' | 'month'

/** The same wall time a week or a month away, also across a change of the clocks. */
export function stepFrom(anchor: Date, view: CalendarView, steps: -1 | 1, zone: string): Date {
  const wall = new TZDate(anchor, zone)
  const moved = view === 'week' ? addDays(wall, 7 * steps) : addMonths(wall, steps)
  return new Date(moved.getTime())
}
