import { draftsOf, type WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useT } from '../../../i18n/useT.ts'

/** What has come of a closed plan. */
export function PlanOutcome({ plan }: { plan: WeekPlan }) {
  const { t } = useT()
  const { user } = useAuth()
  if (plan.status === 'applied') {
    if (draftsOf(plan).length === 0) return <Message tone="accent">{t('plan.applied')}</Message>
    return (
      <Message tone="warn" reveal>
        {t('plan.drafts')}
      </Message>
    )
  }
  if (plan.status === 'replaced') return null
  const isOwn = !plan.decidedBy || plan.decidedBy === user?.uid
  return isOwn && <Message tone="accent">{t('plan.discarded')}</Message>
}
