import { subDays } from 'date-fns'
import { collection, doc, limit, orderBy, query, updateDoc } from 'firebase/firestore'
import {
  isPlanClosed,
  normalizePlan,
  type PlanDecision,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import { idOf } from '../../../../shared/stored.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { formatDayKey } from '../../utils/time.ts'

/** Has the agent propose a week of posts, from what is special about it. */
export const proposePlan = serverOperation<
  { wsId: string; brief: string; perWeek: number },
  { planId: string }
>('proposePlan')

/** Makes posts of what is approved; a plan of which nothing is approved is thrown away. */
export const applyPlan = serverOperation<
  {
    wsId: string
    planId: string
    /** One for every item. */
    decisions: Record<string, PlanDecision>
  },
  /** How many of the posts can't go out as they are. */
  { drafts: number }
>('applyPlan')

const NO_PLAN = { item: null, error: undefined, timedOut: false }

/** The newest plan that nobody has decided on, while its week is not over. */
export function useOpenPlan(wsId: string, zone: string): WeekPlan | undefined {
  const { items } = useLiveQuery(
    wsId,
    () => query(collection(db, 'workspaces', wsId, 'plans'), orderBy('createdAt', 'desc'), limit(10)),
    { failure: '[plans] listener', toItem: normalizePlan },
  )
  const weekAgo = formatDayKey(subDays(new Date(), 7), zone)
  return items.find((plan) => !isPlanClosed(plan) && plan.weekStart > weekAgo)
}

/** Tells the agent that somebody is at work on a plan, so that it does not put another in its place. */
export function beginPlan(wsId: string, planId: string): void {
  const write = updateDoc(doc(db, 'workspaces', wsId, 'plans', planId), { begun: true })
  write.catch((error) => console.warn('[plan] begun', error))
}

/** `item` is null when there is no such plan, or none that could be read in time. */
export function usePlan(wsId: string, planId: string) {
  const id = idOf(planId)
  const live = useLiveDocument(wsId && id ? `workspaces/${wsId}/plans/${id}` : '', {
    failure: '[plan] listener',
    toItem: (stored) => (stored ? normalizePlan(stored, planId) : null),
  })
  return id ? live : NO_PLAN
}
