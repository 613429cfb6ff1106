import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useT } from '../../../i18n/useT.ts'

export function ChatSettingsScreen() {
  const { t } = useT()
  return <PageHeader help="inbox" title={t('chatSettings.title')} subtitle={t('chatSettings.subtitle')} />
}
