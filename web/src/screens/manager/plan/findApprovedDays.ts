import type { PlanItem, WeekPlan } from '../../../../../shared/manager/weekPlan.ts'

/**
 * The calendar opens at `day`: the day of the last approved post, or the first day of the planned week if none is
 * approved.
 *
 * `early` is the first approved post, if it goes out before the planned week and the last one doesn't. The calendar may
 * not show it then.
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
