/*
 * Checks the plan's id from the address and waits for the workspace, then follows the plan live
 * and hands it to `PlanReview`, or shows why there is nothing to review.
 */
import { useParams } from 'react-router'
import { parseId } from '../../../../../shared/stored.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { usePlan } from '../../../data/manager/plans.ts'
import { useT } from '../../../i18n/useT.ts'
import { useIsUnreachable } from '../../../services/reachability.ts'
import { PlanReview } from './PlanReview.tsx'

/** A plan is a week of proposed posts, which members edit, approve or skip. */
export function PlanScreen() {
  const { t } = useT()
  const planId = parseId(useParams().planId)
  const wsId = useWorkspace().current?.id
  if (!planId) return <Message tone="danger">{t('plan.notFound')}</Message>
  if (!wsId) return <Loading size="lg" />
  // Another plan or workspace gets a new key and so a fresh start, without the edits of the one
  // before.
  return <LivePlan key={`${wsId}/${planId}`} wsId={wsId} planId={planId} />
}

function LivePlan({ wsId, planId }: { wsId: string; planId: string }) {
  const { t } = useT()
  const { item: plan, loading, error } = usePlan(wsId, planId)
  const isUnreachable = useIsUnreachable()
  // Comes before the error check, so a failure that arrives later doesn't take away a plan that is
  // still at hand.
  if (plan) return <PlanReview wsId={wsId} plan={plan} />
  if (error) return <Message tone="danger">{t('error.notLoaded')}</Message>
  if (!loading) return <Message tone="danger">{t('plan.notFound')}</Message>
  return isUnreachable ? <p role="status">{t('plan.waiting')}</p> : <Loading size="lg" />
}
