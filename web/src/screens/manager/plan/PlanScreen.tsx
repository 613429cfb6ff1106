import { useState } from 'react'
import { useParams } from 'react-router'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { usePlan } from '../../../data/manager/plans.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { PlanReview } from './PlanReview.tsx'

/** A proposed week, to be looked through before any of it exists. */
export function PlanScreen() {
  const { planId = '' } = useParams()
  const wsId = useWorkspace().current?.id ?? ''
  return <LivePlan key={`${wsId}/${planId}`} wsId={wsId} planId={planId} />
}

function LivePlan({ wsId, planId }: { wsId: string; planId: string }) {
  const { t } = useT()
  const { item, error, timedOut } = usePlan(wsId, planId)
  const [plan, setPlan] = useState(item)
  // A listener that fails later on takes nothing away from whoever is reading.
  if (!error && item !== plan) setPlan(item)

  if (plan) return <PlanReview wsId={wsId} plan={plan} failure={error} />
  if (error) return <Message tone="danger">{errorText(t, error)}</Message>
  if (plan === undefined) return <Loading size="lg" />
  if (timedOut) return <Message tone="warn">{t('plan.waiting')}</Message>
  return <Message tone="danger">{t('plan.notFound')}</Message>
}
