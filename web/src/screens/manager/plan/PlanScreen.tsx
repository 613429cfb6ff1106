import { useParams } from 'react-router'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { usePlan } from '../../../data/manager/plans.ts'
import { useT } from '../../../i18n/useT.ts'

/** A proposed week, to be looked through before any of it exists. */
export function PlanScreen() {
  const { t } = useT()
  const { planId = '' } = useParams()
  const { item } = usePlan(useWorkspace().current?.id ?? '', planId)
  return <PageHeader title={t('plan.title', { week: item?.weekStart ?? '' })} />
}
