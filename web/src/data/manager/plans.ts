import { subDays } from 'date-fns'
import { collection, doc, FieldPath, limit, orderBy, query, updateDoc } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  isPlanClosed,
  normalizePlan,
  type PlanDecision,
  type PlanEdits,
  type PlanResult,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import { idOf } from '../../../../shared/stored.ts'
import { db, writesKept } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { formatDayKey } from '../../utils/time.ts'
import { wait } from '../../utils/wait.ts'
import { type PostState, usePostStates } from '../posts/usePostStates.ts'

/** Has the agent propose a week of posts, from what is special about it. */
export const proposePlan = serverOperation<
  { wsId: string; brief: string; perWeek: number },
  { planId: string }
>('proposePlan')

/**
 * Makes posts of what is approved. What is `pending` can be decided later; where all else is skipped, the plan is thrown
 * away.
 */
export const applyPlan = serverOperation<
  {
    wsId: string
    planId: string
    /** One for every item. */
    decisions: Record<string, PlanDecision>
  },
  /** How many of the plan's posts can't go out as they are. */
  { drafts: number }
>('applyPlan')

const NO_PLAN = { item: null, error: undefined, timedOut: false }

/** The newest plan in which something is still to be decided, while its week is not over. */
export function useOpenPlan(wsId: string, zone: string): WeekPlan | undefined {
  const { items } = useLiveQuery(
    wsId,
    () => query(collection(db, 'workspaces', wsId, 'plans'), orderBy('createdAt', 'desc'), limit(10)),
    { failure: '[plans] listener', toItem: normalizePlan },
  )
  const weekAgo = formatDayKey(subDays(new Date(), 7), zone)
  return items.find((plan) => !isPlanClosed(plan) && plan.weekStart > weekAgo)
}

/**
 * Writes what a member has made of some items, and nothing else: a colleague may be at work on the rest. From now on the
 * agent puts no other plan in the place of this one. `shown` settles when the live plan has the edits, from the device.
 */
export function savePlanEdits(wsId: string, planId: string, edits: PlanEdits) {
  const fields = Object.entries(edits).flatMap(([itemId, edit = {}]) =>
    Object.entries(edit).flatMap(([name, value]) => [new FieldPath('edits', itemId, name), value]),
  )
  const written = delivered(updateDoc(doc(db, 'workspaces', wsId, 'plans', planId), 'begun', true, ...fields))
  // Listeners are told a moment later.
  return { written, shown: writesKept().then(() => wait(0)) }
}

/** What became of an item, as its post is now. What its approval had to say holds no longer where that has changed. */
function resultNow(result: PlanResult, state: PostState | undefined): PlanResult {
  if (!state || state === result.status) return result
  return { ...result, status: state, problems: [], postId: state === 'deleted' ? undefined : result.postId }
}

/** `item` is null when there is no such plan, or none that could be read in time. Its results tell of the posts as they are. */
export function usePlan(wsId: string, planId: string) {
  const id = idOf(planId)
  const live = useLiveDocument(wsId && id ? `workspaces/${wsId}/plans/${id}` : '', {
    failure: '[plan] listener',
    toItem: (stored) => (stored ? normalizePlan(stored, planId) : null),
  })
  const plan = id ? live.item : null
  const states = usePostStates(wsId, plan?.results.flatMap(({ postId }) => postId ?? []) ?? [])
  const item = useMemo(
    () => plan && { ...plan, results: plan.results.map((one) => resultNow(one, states[one.postId ?? ''])) },
    [plan, states],
  )
  return id ? { ...live, item } : NO_PLAN
}
