import { isPlanClosed, listDrafts, type WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useT } from '../../../i18n/useT.ts'

export function PlanOutcome({ plan }: { plan: WeekPlan }) {
  const { t } = useT()
  const { user } = useAuth()
  const isOpen = !isPlanClosed(plan)
  if (plan.status === 'applied' || isOpen) {
    if (listDrafts(plan).every(({ problems }) => problems.length === 0)) {
      // Both messages say that the approved posts are in the calendar. That is wrong if one has been deleted.
      if (plan.results.some(({ status }) => status === 'deleted')) return null
      return (
        <Message tone="accent" reveal={isOpen}>
          {t(isOpen ? 'plan.partlyApplied' : 'plan.applied')}
        </Message>
      )
    }
    return (
      <Message tone="warn" reveal>
        {t('plan.drafts')}
      </Message>
    )
  }
  if (plan.status === 'replaced') return null
  // The text says "You threw this plan away", so it is not shown if a colleague did that.
  const isDecidedByUser = !plan.decidedBy || plan.decidedBy === user?.uid
  return isDecidedByUser && <Message tone="accent">{t('plan.discarded')}</Message>
}
