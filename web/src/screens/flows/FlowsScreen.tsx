import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useT } from '../../i18n/useT.ts'

export function FlowsScreen() {
  const { t } = useT()
  return <PageHeader title={t('flows.title')} subtitle={t('flows.subtitle')} />
}
