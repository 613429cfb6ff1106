import type { PlanItem, WeekPlan } from '../../../../../shared/manager/weekPlan.ts'

/**
 * The calendar opens at `day`. `early` is an approved post before the plan's week, which the member may not see there.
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
