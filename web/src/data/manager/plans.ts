import { subDays } from 'date-fns'
import { deleteField, FieldPath, limit, orderBy, query, serverTimestamp } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  isPlanClosed,
  listEditableFields,
  normalizePlan,
  type PlanEdits,
  type PlanResult,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import { findFieldChanges } from '../../../../shared/merging.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { createReader, readFromServer, runServerTransaction } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { withRetry } from '../../services/withRetry.ts'
import { wsCollection, wsDocument } from '../../services/wsRecords.ts'
import { formatDayKey } from '../../utils/time.ts'
import { type PostState, usePostStates } from '../posts/usePostStates.ts'

export const proposePlan = serverOperation('proposePlan', { withRetry })
export const applyPlan = serverOperation('applyPlan', { withRetry })

export function useOpenPlan(wsId: string, zone: string): WeekPlan | undefined {
  const { items } = useLiveList(
    wsId,
    () => query(wsCollection(wsId, 'plans'), orderBy('createdAt', 'desc'), limit(10)),
    { label: '[plans] listener', toItem: normalizePlan },
  )
  const weekAgo = formatDayKey(subDays(new Date(), 7), zone)
  return items.find((plan) => !isPlanClosed(plan) && plan.weekStart > weekAgo)
}

const PLAN_READER = createReader(normalizePlan, 'plan.notFound')

const planOf = (wsId: string, planId: string) => wsDocument(wsId, 'plans', planId)

export const watchPlan = (
  wsId: string,
  planId: string,
  onData: (plan: WeekPlan | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(planOf(wsId, planId), PLAN_READER.toItem, onData, onError)

export const readPlan = (wsId: string, planId: string): Promise<WeekPlan | null> =>
  readFromServer(planOf(wsId, planId), PLAN_READER)

/**
 * `change` gets the plan as it is on the server. Saving also sets `begun`, so that no new proposal replaces the plan.
 */
export async function changePlan(
  wsId: string,
  planId: string,
  change: (stored: WeekPlan | null) => PlanEdits,
): Promise<void> {
  const plan = planOf(wsId, planId)
  await runServerTransaction(async (transaction) => {
    const stored = PLAN_READER.toItem(await transaction.get(plan))
    const storedEdits = stored ? listEditableFields(stored) : {}
    const changes = Object.entries(change(stored))
      .flatMap(([id, edit = {}]) => findFieldChanges(storedEdits[id] ?? {}, edit, ['edits', id]))
      .flatMap(({ path, value }) => [new FieldPath(...path), value ?? deleteField()])
    transaction.update(plan, 'begun', true, 'updatedAt', serverTimestamp(), ...changes)
  })
}

/**
 * Replaces the stored status of a result with the post's current one. Also removes the result's problems, because they
 * belong to the old status.
 */
function withCurrentStatus(result: PlanResult, state: PostState | undefined): PlanResult {
  if (!state || state === result.status) return result
  return { ...result, status: state, problems: [], postId: state === 'deleted' ? undefined : result.postId }
}

export function useCurrentResults(wsId: string, plan: WeekPlan | null | undefined) {
  const states = usePostStates(wsId, plan?.results.flatMap(({ postId }) => postId ?? []) ?? [])
  return useMemo(
    () =>
      plan && {
        ...plan,
        results: plan.results.map((result) => withCurrentStatus(result, states[result.postId ?? ''])),
      },
    [plan, states],
  )
}

export function usePlan(wsId: string, planId: string) {
  const { item } = useLiveDocument(wsId && planId ? recordPath(`workspaces/${wsId}`, 'plans', planId) : '', {
    label: '[plan] listener',
    toItem: (stored) => (stored ? normalizePlan(stored, planId) : null),
  })
  return { item: useCurrentResults(wsId, item) }
}
