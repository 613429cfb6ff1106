import type { WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { oneOf } from '../../../../../shared/stored.ts'

/** How a closed plan has ended. */
export const planEnding = ({ status }: WeekPlan) => oneOf(status, ['applied', 'replaced']) ?? 'rejected'
