/*
 * Connects the two week plan calls, both for editors only, to the code that does the work.
 */
import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import { type OperationsOf, requireEditor } from '../call.ts'
import { applyWeek } from './week/applyWeek.ts'
import { proposeWeek } from './week/proposeWeek.ts'

export const plans = {
  proposePlan(call) {
    const { workspace } = requireEditor(call)
    const { brief, perWeek } = call.argument
    return { planId: proposeWeek(call, workspace, { brief, perWeek }).id }
  },

  applyPlan(call) {
    const { workspace, caller } = requireEditor(call)
    const { planId, decisions } = call.argument
    // Everything that applying changes goes into one commit, after `applyWeek` has had its chance
    // to refuse.
    call.records.commit(applyWeek(call, workspace, planId, decisions, caller.uid).writes)
  },
} satisfies Partial<OperationsOf<ManagerOperations>>
