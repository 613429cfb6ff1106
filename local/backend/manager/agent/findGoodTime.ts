/*
 * Picks a publishing time by scoring one free hour per day, from today to the same weekday next
 * week. The channels' best slots raise a day, while posts already planned on it and a longer wait
 * lower it.
 */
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
 * Finds a good time to publish another post. If none lies in the span `within`, returns the earliest one outside of it.
 */
export function findGoodTime({ services, path, now }: Task, planned: Post[], within?: TimeSpan): Date {
  const slots = bestSlots(services, path, listPostChannels(services, path))
  // Leaves at least one full hour of notice: at 10:40, the earliest time is 12:00.
  const earliest = startOfHour(addHours(now, 2))
  const busy = planned.map(({ scheduledAt }) => timestampMs(scheduledAt))
  const candidates = Array.from({ length: DAYS + 1 }, (_, daysAhead) => {
    const day = addDays(startOfDay(now), daysAhead)
    const best = slots.find(({ weekday }) => weekday === getISODay(day) - 1)
    const isWeekend = getISODay(day) > 5
    const at = findFreeHour(day, busy, earliest.getTime() - 1, best?.hour)
    // A weekday three days ahead without a known slot scores 1 - 0.03 = 0.97. With one post
    // planned that day it scores -9.03, so an empty day nearly always wins.
    return at
      ? { at, score: (best?.lift ?? (isWeekend ? 0.5 : 1)) - countTimesOn(day, busy) * 10 - daysAhead / 100 }
      : []
  })
    .flat()
    .sort((one, other) => other.score - one.score)
  // The candidates are sorted by score, so the first match is the best. `to` itself is outside the
  // span.
  const inTime = candidates.find(({ at }) => !within || (at >= within.from && at < within.to))
  return (inTime ?? candidates.toSorted((one, other) => +one.at - +other.at)[0])?.at ?? earliest
}
