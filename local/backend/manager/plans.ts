import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import { listDrafts } from '../../../shared/manager/weekPlan.ts'
import { type OperationsOf, refuseWith, requireEditor } from '../call.ts'
import { applyWeek } from './week/applyWeek.ts'
import { proposeWeek } from './week/proposeWeek.ts'
import { REFUSALS } from './week/refusals.ts'

export const plans = {
  proposePlan(call) {
    const { workspace } = requireEditor(call)
    const { brief, perWeek, attemptId: planId } = call.argument
    const { plan, isBegun } = proposeWeek(call, workspace, { brief, perWeek, planId })
    // A member has already begun to edit a plan for next week. Returning that plan would ignore the `brief` of this
    // call.
    if (isBegun) refuseWith(call, REFUSALS, 'begun')
    return { planId: plan.id }
  },

  applyPlan(call) {
    const { workspace, caller } = requireEditor(call)
    const { planId, decisions } = call.argument
    const { plan, writes } = applyWeek(call, workspace, planId, decisions, caller.uid)
    call.records.commit(writes)
    return { drafts: listDrafts(plan).length }
  },
} satisfies Partial<OperationsOf<ManagerOperations>>
