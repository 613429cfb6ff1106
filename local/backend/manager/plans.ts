import { draftsOf } from '../../../shared/manager/weekPlan.ts'
import { numberOf, recordOf } from '../../../shared/stored.ts'
import { attemptIdOf, givenId, givenText, type Operations, refuseWith, requireEditor } from '../call.ts'
import { appliedWeek } from './week/applyWeek.ts'
import { proposeWeek } from './week/proposeWeek.ts'
import { REFUSALS } from './week/refusals.ts'

const USUAL_PER_WEEK = 3

export const plans: Operations = {
  proposePlan(call) {
    const { workspace } = requireEditor(call)
    const brief = givenText(call, 'brief', { max: 4000 })
    const perWeek = numberOf(call.argument.perWeek) || USUAL_PER_WEEK
    const { plan, isBegun } = proposeWeek(call, workspace, { brief, perWeek, planId: attemptIdOf(call) })
    // Whoever leads people to it would lose what they wrote about the week.
    if (isBegun) refuseWith(call, REFUSALS, 'begun')
    return { planId: plan.id }
  },

  applyPlan(call) {
    const { workspace, caller } = requireEditor(call)
    const [planId, decisions] = [givenId(call, 'planId'), recordOf(call.argument.decisions)]
    const { plan, writes } = appliedWeek(call, workspace, planId, decisions, caller.uid)
    call.records.commit(writes)
    return { drafts: draftsOf(plan).length }
  },
}
