import { addDays, set } from 'date-fns'
import type { BestTimes } from '../../../../shared/channels/bestTimes.ts'
import { HOUR_MS } from '../../../../shared/durations.ts'
import type { Topic } from './topic.ts'

interface Week {
  /** Midnight, in the workspace's zone. */
  monday: Date
  now: number
  /** When posts did better than usual, the best first. */
  slots: BestTimes['slots']
  /** When other posts go out. */
  scheduled: number[]
}

/** When each topic goes out: on its own day where it has one, the others spread over the week. */
export function weekTimes(topics: Pick<Topic, 'from' | 'day' | 'closed'>[], week: Week): Date[] {
  const closed = topics.flatMap((topic) => topic.closed ?? [])
  const taken: number[] = []
  const days = topics.map(({ from, day }) => {
    // What is closed on Thursday can't be said on Friday; a theme may leave its day to it.
    if (day === undefined || (from !== 'brief' && [...taken, ...closed].includes(day))) return undefined
    const open = lastOpen(day, closed)
    taken.push(open)
    return open
  })
  const postsOn = WEEKEND.map((_, day) => countOn(addDays(week.monday, day), week.scheduled))
  for (const day of closed) postsOn[day] = NEVER
  const free = spreadDays(topics.length - taken.length, taken, postsOn)
  const busy = [...week.scheduled]
  return days.map((day) => {
    const time = freeTime(day ?? (free.shift() as number), busy, week)
    busy.push(time.getTime())
    return time
  })
}

/** How many of these times lie on a day, which begins at its midnight. */
export function countOn(day: Date, times: number[]): number {
  const [from, to] = [day.getTime(), addDays(day, 1).getTime()]
  return times.filter((time) => time >= from && time < to).length
}

/** More than any other day can cost, so that it is taken only where no other is left. */
const NEVER = 1000

const lastOpen = (day: number, closed: number[]): number =>
  closed.includes(day) ? lastOpen(day - 1, closed) : day

/** The day's best hour, or the nearest one at which nothing else goes out; a day that is over leaves it to the next. */
function freeTime(day: number, busy: number[], week: Week): Date {
  const { monday, now, slots } = week
  const weekday = (day + 7) % 7
  const best = slots.find((slot) => slot.weekday === weekday) ?? slots[0]
  const time = freeHour(addDays(monday, day), busy, now, best?.hour)
  return time ?? freeTime(day + 1, busy, week)
}

/** A weekday is better than the weekend. */
const WEEKEND = [0, 0, 0, 0, 0, 0.7, 1.2]

/** The days for so many more posts: as far from the others as they can be, and where little else goes out. */
function spreadDays(count: number, taken: number[], postsOn: number[]): number[] {
  const free = WEEKEND.flatMap((_, day) => (taken.includes(day) ? [] : day))
  const cost = (picked: number[]): number => {
    const days = [...taken, ...picked].sort((a, b) => a - b)
    const closeness = days.slice(1).map((day, index) => 1 / Math.max(0.5, day - (days[index] as number)))
    const burdens = picked.map((day) => (WEEKEND[day] as number) + (postsOn[day] as number))
    return [...closeness, ...burdens].reduce((sum, one) => sum + one, 0)
  }
  return combinations(free, count).reduce((best, one) => (cost(one) < cost(best) ? one : best))
}

const combinations = (days: number[], count: number): number[][] =>
  count === 0
    ? [[]]
    : days.flatMap((day, index) =>
        combinations(days.slice(index + 1), count - 1).map((others) => [day, ...others]),
      )

const USUAL_HOUR = 10
/** When people look at their phones, and a business may speak. */
const DAYTIME = Array.from({ length: 14 }, (_, index) => 7 + index)

/** That hour of the day, or the nearest one after `now` at which nothing else goes out. */
export function freeHour(day: Date, busy: number[], now: number, hour = USUAL_HOUR): Date | undefined {
  const byDistance = DAYTIME.toSorted((a, b) => Math.abs(a - hour) - Math.abs(b - hour))
  const times = [hour, ...byDistance].map((hours) => set(day, { hours }))
  const isFree = (time: Date) => busy.every((other) => Math.abs(other - time.getTime()) >= HOUR_MS)
  return times.find((time) => time.getTime() > now && isFree(time))
}
