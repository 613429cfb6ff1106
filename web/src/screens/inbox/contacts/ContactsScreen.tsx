import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useT } from '../../../i18n/useT.ts'

export function ContactsScreen() {
  const { t } = useT()
  return <PageHeader help="contacts" title={t('contacts.title')} subtitle={t('contacts.subtitle')} />
}
