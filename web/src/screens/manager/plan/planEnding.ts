import type { WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { oneOf } from '../../../../../shared/stored.ts'

/** The final status of a closed plan, for its text. */
export const planEnding = ({ status }: WeekPlan) => oneOf(status, ['applied', 'replaced']) ?? 'rejected'
