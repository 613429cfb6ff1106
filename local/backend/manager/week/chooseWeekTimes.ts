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

export function chooseWeekTimes(topics: Pick<Topic, 'from' | 'day' | 'closed'>[], week: Week): Date[] {
  const closed = topics.flatMap((topic) => topic.closed ?? [])
  const taken: number[] = []
  const days = topics.map(({ from, day }) => {
    // Topics from the member's brief may share a day. Instead of a closed day, they get the last open day before it.
    // A topic from elsewhere whose day is taken or closed gets a new day from `spreadDays`.
    if (day === undefined || (from !== 'brief' && [...taken, ...closed].includes(day))) return undefined
    const open = findOpenDay(day, closed)
    taken.push(open)
    return open
  })
  const scheduledCosts = DAY_COSTS.map((_, day) => countTimesOn(addDays(week.monday, day), week.scheduled))
  for (const day of closed) scheduledCosts[day] = CLOSED_DAY_COST
  const free = spreadDays(topics.length - taken.length, taken, scheduledCosts)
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

const CLOSED_DAY_COST = 1000

const findOpenDay = (day: number, closed: number[]): number =>
  closed.includes(day) ? findOpenDay(day - 1, closed) : day

function findFreeTime(day: number, busy: number[], week: Week): Date {
  const { monday, now, slots } = week
  const weekday = (day + 7) % 7
  const best = slots.find((slot) => slot.weekday === weekday) ?? slots[0]
  const time = findFreeHour(addDays(monday, day), busy, now, best?.hour)
  return time ?? findFreeTime(day + 1, busy, week)
}

/** The cost of a post on each day, from Monday to Sunday. `spreadDays` prefers cheap days. */
const DAY_COSTS = [0, 0, 0, 0, 0, 0.7, 1.2]

/**
 * Chooses days for `count` more posts of the plan, far from its other posts and with few posts that are already
 * scheduled.
 */
function spreadDays(count: number, taken: number[], scheduledCosts: number[]): number[] {
  const free = DAY_COSTS.flatMap((_, day) => (taken.includes(day) ? [] : day))
  const cost = (picked: number[]): number => {
    const days = [...taken, ...picked].sort((a, b) => a - b)
    const closeness = days.slice(1).map((day, index) => 1 / Math.max(0.5, day - (days[index] as number)))
    const dayCosts = picked.map((day) => (DAY_COSTS[day] as number) + (scheduledCosts[day] as number))
    return [...closeness, ...dayCosts].reduce((sum, one) => sum + one, 0)
  }
  return listCombinations(free, count).reduce((best, one) => (cost(one) < cost(best) ? one : best))
}

const listCombinations = (days: number[], count: number): number[][] =>
  count === 0
    ? [[]]
    : days.flatMap((day, index) =>
        listCombinations(days.slice(index + 1), count - 1).map((others) => [day, ...others]),
      )

const DEFAULT_HOUR = 10
const DAYTIME = Array.from({ length: 14 }, (_, index) => 7 + index)

/** `day` must be a midnight. Prefers times near `hour`. Returns undefined if all daytime hours are taken or past. */
export function findFreeHour(day: Date, busy: number[], now: number, hour = DEFAULT_HOUR): Date | undefined {
  const byDistance = DAYTIME.toSorted((a, b) => Math.abs(a - hour) - Math.abs(b - hour))
  const times = [hour, ...byDistance].map((hours) => set(day, { hours }))
  const isFree = (time: Date) => busy.every((other) => Math.abs(other - time.getTime()) >= HOUR_MS)
  return times.find((time) => time.getTime() > now && isFree(time))
}
