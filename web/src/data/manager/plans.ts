import { normalizePlan, type PlanDecision } from '../../../../shared/manager/weekPlan.ts'
import { idOf } from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/** Has the agent propose a week of posts, from what is special about it. */
export const proposePlan = serverOperation<
  { wsId: string; brief: string; perWeek: number },
  { planId: string }
>('proposePlan')

/** Makes posts of what is approved; a plan of which nothing is approved is thrown away. */
export const applyPlan = serverOperation<{
  wsId: string
  planId: string
  /** One for every item. */
  decisions: Record<string, PlanDecision>
}>('applyPlan')

const NO_PLAN = { item: null, error: undefined, timedOut: false }

/** `item` is null when there is no such plan, or none that could be read in time. */
export function usePlan(wsId: string, planId: string) {
  const id = idOf(planId)
  const live = useLiveDocument(wsId && id ? `workspaces/${wsId}/plans/${id}` : '', {
    failure: '[plan] listener',
    toItem: (stored) => (stored ? normalizePlan(stored, planId) : null),
  })
  return id ? live : NO_PLAN
}
