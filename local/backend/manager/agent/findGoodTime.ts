import { addDays, addHours, getISODay, startOfDay, startOfHour } from 'date-fns'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { bestSlots } from '../channelAnalytics.ts'
import { listPostChannels } from '../channels.ts'
import { countTimesOn, findFreeHour } from '../week/chooseWeekTimes.ts'
import type { Task } from './task.ts'

const DAYS = 7

export interface TimeSpan {
  from: Date
  to: Date
}

/**
 * A good time for a new post in the next week, at least an hour from other posts. Prefers days without a post, and
 * hours that did well in the analytics. If no time lies within `within`, the earliest one is used.
 */
export function findGoodTime({ services, path, now }: Task, planned: Post[], within?: TimeSpan): Date {
  const slots = bestSlots(services, path, listPostChannels(services, path))
  const soon = startOfHour(addHours(now, 2))
  const busy = planned.map(({ scheduledAt }) => timestampMs(scheduledAt))
  const possible = Array.from({ length: DAYS + 1 }, (_, ahead) => {
    const day = addDays(startOfDay(now), ahead)
    const best = slots.find(({ weekday }) => weekday === getISODay(day) - 1)
    const isWeekend = getISODay(day) > 5
    const at = findFreeHour(day, busy, soon.getTime() - 1, best?.hour)
    return at
      ? { at, worth: (best?.lift ?? (isWeekend ? 0.5 : 1)) - countTimesOn(day, busy) * 10 - ahead / 100 }
      : []
  })
    .flat()
    .sort((one, other) => other.worth - one.worth)
  const inTime = possible.find(({ at }) => !within || (at >= within.from && at < within.to))
  return (inTime ?? possible.toSorted((one, other) => +one.at - +other.at)[0])?.at ?? soon
}
