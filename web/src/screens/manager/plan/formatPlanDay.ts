import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import type { T } from '../../../i18n/useT.ts'

/** The heading of a proposed post, such as "Monday 2026-12-28". */
export const formatPlanDay = (t: T, { weekday, date }: PlanItem): string =>
  weekday ? `${t(`plan.day.${weekday}`)} ${date}` : date
