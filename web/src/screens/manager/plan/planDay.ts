import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import type { T } from '../../../i18n/useT.ts'

/** What a proposed post is called on this screen. */
export const planDay = (t: T, { weekday, date }: PlanItem): string =>
  weekday ? `${t(`plan.day.${weekday}`)} ${date}` : date
