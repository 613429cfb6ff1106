import { addDays, addHours, getISODay, isSameDay, set, startOfDay, startOfHour } from 'date-fns'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { bestSlots } from '../week/bestSlots.ts'
import { weekChannels } from '../week/weekChannels.ts'
import type { Task } from './task.ts'

const USUAL_HOUR = 10
const DAYS = 7

/**
 * When a new post would do well: within a week, best on a day without one, by what the numbers tell. News of a day
 * comes before it.
 */
export function goodTime({ services, path, now }: Task, planned: Post[], newsOf?: Date): Date {
  const slots = bestSlots(services, path, weekChannels(services, path))
  const soon = startOfHour(addHours(now, 2))
  const days = Array.from({ length: DAYS + 1 }, (_, ahead) => {
    const day = addDays(startOfDay(now), ahead)
    const best = slots.find(({ weekday }) => weekday === getISODay(day) - 1)
    const isTaken = planned.some(({ scheduledAt }) => isSameDay(timestampMs(scheduledAt), day))
    const isWeekend = getISODay(day) > 5
    return {
      at: set(day, { hours: best?.hour ?? USUAL_HOUR }),
      worth: (best?.lift ?? (isWeekend ? 0.5 : 1)) - (isTaken ? 10 : 0) - ahead / 100,
    }
  })
  const possible = days.filter(({ at }) => at >= soon && (!newsOf || at < newsOf))
  return possible.sort((one, other) => other.worth - one.worth)[0]?.at ?? soon
}
