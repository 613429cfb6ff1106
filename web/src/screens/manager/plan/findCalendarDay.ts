import type { PlanItem, WeekPlan } from '../../../../../shared/manager/weekPlan.ts'

/** The day on which to open the calendar for a plan, and the first post if it is before the plan's own week. */
export function findCalendarDay({ weekStart, items }: Pick<WeekPlan, 'weekStart' | 'items'>): {
  day: string
  early?: PlanItem
} {
  const chosen = items.filter(({ decision }) => decision === 'approved')
  const [first] = chosen
  const day = chosen.at(-1)?.date ?? weekStart
  return { day, early: first && first.date < weekStart && day >= weekStart ? first : undefined }
}
