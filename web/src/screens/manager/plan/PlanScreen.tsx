import { useParams } from 'react-router'
import { idOf } from '../../../../../shared/stored.ts'
import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { SHARED_PLANS } from '../../../components/manager/sharedPlans.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useResultsNow } from '../../../data/manager/plans.ts'
import { useT } from '../../../i18n/useT.ts'
import { PlanReview } from './PlanReview.tsx'

const SAVE_AFTER_MS = 800

/** The review of a proposed week, before any of its posts are created. */
export function PlanScreen() {
  const { t } = useT()
  const planId = idOf(useParams().planId)
  const wsId = useWorkspace().current?.id
  if (!planId) return <Message tone="danger">{t('plan.notFound')}</Message>
  if (!wsId) return <Loading size="lg" />
  return <LivePlan key={`${wsId}/${planId}`} wsId={wsId} planId={planId} />
}

function LivePlan({ wsId, planId }: { wsId: string; planId: string }) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const options = { records: SHARED_PLANS, wsId, uid, id: planId, canEdit, saveAfterMs: SAVE_AFTER_MS }
  const writing = useSharedEdit(options)
  const { isOpen, isGone, missing } = writing
  const plan = useResultsNow(wsId, writing.record)
  if (plan && isOpen && !isGone) {
    return (
      <>
        {missing && <Message tone="danger">{missing}</Message>}
        <PlanReview wsId={wsId} plan={plan} writing={writing} />
      </>
    )
  }
  if (!isGone && !missing) return <Loading size="lg" />
  return <Message tone="danger">{missing || t('plan.notFound')}</Message>
}
