import type { WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { parseOption } from '../../../../../shared/stored.ts'

/** The status of a closed week plan, as the last part of the i18n key `plan.status.…`. */
export const finalPlanStatus = ({ status }: WeekPlan) =>
  parseOption(status, ['applied', 'replaced']) ?? 'rejected'
