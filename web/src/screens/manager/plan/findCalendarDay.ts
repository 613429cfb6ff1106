import type { PlanItem, WeekPlan } from '../../../../../shared/manager/weekPlan.ts'

/**
 * Finds the day on which the calendar opens after a plan was approved: the day of the last approved post. `early` is
 * the first approved post if it goes out before the plan's week and the calendar opens later, so that the member may
 * not see it there.
 */
export function findCalendarDay({ weekStart, items }: Pick<WeekPlan, 'weekStart' | 'items'>): {
  day: string
  early?: PlanItem
} {
  const approved = items.filter(({ decision }) => decision === 'approved')
  const [first] = approved
  const day = approved.at(-1)?.date ?? weekStart
  return { day, early: first && first.date < weekStart && day >= weekStart ? first : undefined }
}
