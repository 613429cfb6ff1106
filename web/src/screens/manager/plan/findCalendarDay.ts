import type { PlanItem, WeekPlan } from '../../../../../shared/manager/weekPlan.ts'

/**
 * The day on which to open the calendar for a plan: that of the last approved post. `early` is the first approved post,
 * if it is before the plan's week and the calendar opens in that week or later.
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
