import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useT } from '../../i18n/useT.ts'

export function InboxScreen() {
  const { t } = useT()
  return <PageHeader help="inbox" title={t('inbox.title')} subtitle={t('inbox.subtitle')} />
}
