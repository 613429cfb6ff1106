import { format } from 'date-fns'
import { PLAN_DAYS, type PlanItem } from '../../../../../shared/manager/weekPlan.ts'

/** Posts that are removed from a proposed week stay in the list, with the decision `skipped`. */

export const isNotSkipped = ({ decision }: PlanItem): boolean => decision !== 'skipped'

export const compareTimes = (one: PlanItem, other: PlanItem): number =>
  `${one.date} ${one.time}`.localeCompare(`${other.date} ${other.time}`)

const dateOf = (day: Date): string => format(day, 'yyyy-MM-dd')

const isOn = (item: PlanItem, day: Date): boolean => isNotSkipped(item) && item.date === dateOf(day)

export const moveTo = (item: PlanItem, day: Date): PlanItem => ({
  ...item,
  date: dateOf(day),
  weekday: PLAN_DAYS[(day.getDay() + 6) % 7],
})

/** Spreads the posts over these days, at most one on each. Posts that are left over get the decision `skipped`. */
export function moveToDays(items: PlanItem[], days: Date[]): PlanItem[] {
  const staying = days.map((day) => items.find((item) => isOn(item, day)))
  const free = days.filter((_, index) => !staying[index])
  return items.map((item) => {
    if (!isNotSkipped(item) || staying.includes(item)) return item
    const day = free.shift()
    return day ? moveTo(item, day) : { ...item, decision: 'skipped' }
  })
}

/** Brings back skipped posts if more are needed. */
export function setPostCount(items: PlanItem[], count: number): PlanItem[] {
  const included = items.toSorted((a, b) => Number(isNotSkipped(b)) - Number(isNotSkipped(a))).slice(0, count)
  return items.map((item) => {
    if (isNotSkipped(item) === included.includes(item)) return item
    return { ...item, decision: isNotSkipped(item) ? 'skipped' : undefined }
  })
}
