import { addDays, set } from 'date-fns'
import type { BestTimes } from '../../../../shared/channels/bestTimes.ts'
import { HOUR_MS } from '../../../../shared/durations.ts'
import type { Topic } from './topic.ts'

interface Week {
  /** Midnight, in the workspace's time zone. */
  monday: Date
  now: number
  /** The best times come first. */
  slots: BestTimes['slots']
  /** Times of existing posts, in milliseconds. */
  scheduled: number[]
}

/** Posts without a day get the first of these: 0 is Monday. */
const PREFERRED_DAYS = [0, 2, 4, 1, 3, 5, 6]

export function chooseWeekTimes(topics: Pick<Topic, 'from' | 'day'>[], week: Week): Date[] {
  const taken: number[] = []
  const days = topics.map(({ from, day }) => {
    // Only topics from the member's brief may share a day.
    if (day === undefined || (from !== 'brief' && taken.includes(day))) return undefined
    taken.push(day)
    return day
  })
  const countPosts = (day: number) => countTimesOn(addDays(week.monday, day), week.scheduled)
  const free = PREFERRED_DAYS.filter((day) => !taken.includes(day)).sort(
    (one, other) => countPosts(one) - countPosts(other),
  )
  const busy = [...week.scheduled]
  return days.map((day) => {
    const time = findFreeTime(day ?? (free.shift() as number), busy, week)
    busy.push(time.getTime())
    return time
  })
}

/** `day` must be a midnight. */
export function countTimesOn(day: Date, times: number[]): number {
  const [from, to] = [day.getTime(), addDays(day, 1).getTime()]
  return times.filter((time) => time >= from && time < to).length
}

function findFreeTime(day: number, busy: number[], week: Week): Date {
  const { monday, now, slots } = week
  const weekday = (day + 7) % 7
  const best = slots.find((slot) => slot.weekday === weekday) ?? slots[0]
  const time = findFreeHour(addDays(monday, day), busy, now, best?.hour)
  return time ?? findFreeTime(day + 1, busy, week)
}

const DEFAULT_HOUR = 10
const DAYTIME = Array.from({ length: 14 }, (_, index) => 7 + index)

/** `day` must be a midnight. Prefers times near `hour`. Returns undefined if all daytime hours are taken or past. */
export function findFreeHour(day: Date, busy: number[], now: number, hour = DEFAULT_HOUR): Date | undefined {
  const byDistance = DAYTIME.toSorted((a, b) => Math.abs(a - hour) - Math.abs(b - hour))
  const times = [hour, ...byDistance].map((hours) => set(day, { hours }))
  const isFree = (time: Date) => busy.every((other) => Math.abs(other - time.getTime()) >= HOUR_MS)
  return times.find((time) => time.getTime() > now && isFree(time))
}
