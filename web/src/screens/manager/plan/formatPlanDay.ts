import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import type { T } from '../../../i18n/useT.ts'

/** Such as "Monday 2026-12-28". */
export const formatPlanDay = (t: T, { weekday, date }: PlanItem): string =>
  weekday ? `${t(`plan.day.${weekday}`)} ${date}` : date
