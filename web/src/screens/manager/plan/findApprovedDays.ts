import type { PlanItem, WeekPlan } from '../../../../../shared/manager/weekPlan.ts'

/**
 * The calendar opens at `day`: when the last approved post goes out, or on the week's first day if none is approved.
 * `early` is set if the first approved post goes out before that week, because the member may not see it there.
 */
export function findApprovedDays({ weekStart, items }: Pick<WeekPlan, 'weekStart' | 'items'>): {
  day: string
  early?: PlanItem
} {
  const approved = items.filter(({ decision }) => decision === 'approved')
  const [first] = approved
  const day = approved.at(-1)?.date ?? weekStart
  return { day, early: first && first.date < weekStart && day >= weekStart ? first : undefined }
}
