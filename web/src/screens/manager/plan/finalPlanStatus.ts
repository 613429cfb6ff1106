import type { WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { parseOption } from '../../../../../shared/stored.ts'

/** The final status of a closed plan, for its text. */
export const finalPlanStatus = ({ status }: WeekPlan) =>
  parseOption(status, ['applied', 'replaced']) ?? 'rejected'
