import { useParams } from 'react-router'
import { parseId } from '../../../../../shared/stored.ts'
import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { SHARED_PLANS } from '../../../components/manager/sharedPlans.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useCurrentResults } from '../../../data/manager/plans.ts'
import { useT } from '../../../i18n/useT.ts'
import { PlanReview } from './PlanReview.tsx'

const SAVE_AFTER_MS = 800

/** A plan is a week of proposed posts, which members edit, approve or skip. */
export function PlanScreen() {
  const { t } = useT()
  const planId = parseId(useParams().planId)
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
  const { isOpen, isGone, loadErrorText } = writing
  const plan = useCurrentResults(wsId, writing.record)
  if (plan && isOpen && !isGone) {
    return (
      <>
        {loadErrorText && <Message tone="danger">{loadErrorText}</Message>}
        <PlanReview wsId={wsId} plan={plan} writing={writing} />
      </>
    )
  }
  if (!isGone && !loadErrorText) return <Loading size="lg" />
  return <Message tone="danger">{loadErrorText || t('plan.notFound')}</Message>
}
