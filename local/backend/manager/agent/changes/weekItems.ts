import { format } from 'date-fns'
import { PLAN_DAYS, type PlanItem } from '../../../../../shared/manager/weekPlan.ts'

/** What can be done with the posts of a week. What is left out stays among them as skipped. */

export const isIn = ({ decision }: PlanItem): boolean => decision !== 'skipped'

export const byTime = (one: PlanItem, other: PlanItem): number =>
  `${one.date} ${one.time}`.localeCompare(`${other.date} ${other.time}`)

const dateOf = (day: Date): string => format(day, 'yyyy-MM-dd')

const isOn = (item: PlanItem, day: Date): boolean => isIn(item) && item.date === dateOf(day)

const movedTo = (item: PlanItem, day: Date): PlanItem => ({
  ...item,
  date: dateOf(day),
  weekday: PLAN_DAYS[(day.getDay() + 6) % 7],
})

/** One post on each of the days; what is on one of them already stays there. */
export function onDays(items: PlanItem[], days: Date[]): PlanItem[] {
  const staying = days.map((day) => items.find((item) => isOn(item, day)))
  const free = days.filter((_, index) => !staying[index])
  return items.map((item) => {
    if (!isIn(item) || staying.includes(item)) return item
    const day = free.shift()
    return day ? movedTo(item, day) : { ...item, decision: 'skipped' }
  })
}

/** Approved posts stay before undecided ones, and those before skipped ones. */
const RANKS = { approved: 0, undecided: 1, skipped: 2 }

/** The first ones, as many as are wanted. */
export function withCount(items: PlanItem[], count: number): PlanItem[] {
  const rank = ({ decision = 'undecided' }: { decision?: keyof typeof RANKS }) => RANKS[decision]
  const kept = items.toSorted((a, b) => rank(a) - rank(b)).slice(0, count)
  return items.map((item) => {
    if (isIn(item) === kept.includes(item)) return item
    return { ...item, decision: isIn(item) ? 'skipped' : undefined }
  })
}
