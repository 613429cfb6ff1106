import { useMemo } from 'react'
import { normalizePlan, type PlanResult } from '../../../../shared/manager/weekPlan.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { type PostState, usePostStates } from '../posts/usePostStates.ts'

export const proposePlan = serverOperation('proposePlan')
export const applyPlan = serverOperation('applyPlan')

/**
 * Replaces the stored status of a result with the post's current one. Also removes the result's problems, because they
 * belong to the old status.
 */
function withCurrentStatus(result: PlanResult, status: PostState['status'] | undefined): PlanResult {
  if (!status || status === result.status) return result
  return { ...result, status, problems: [], postId: status === 'deleted' ? undefined : result.postId }
}

/** `item` is null if there is no such plan. */
export function usePlan(wsId: string, planId: string) {
  const { item: stored, ...live } = useLiveDocument(recordPath(`workspaces/${wsId}`, 'plans', planId), {
    label: '[plan] listener',
    toItem: (plan) => (plan ? normalizePlan(plan, planId) : null),
  })
  const states = usePostStates(wsId, stored?.results.flatMap(({ postId }) => postId ?? []) ?? [])
  const item = useMemo(
    () =>
      stored && {
        ...stored,
        results: stored.results.map((result) =>
          withCurrentStatus(result, states[result.postId ?? '']?.status),
        ),
      },
    [stored, states],
  )
  return { ...live, item }
}
