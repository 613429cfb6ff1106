import { Link } from 'react-router'
import { Message } from '../../components/ui/Message.tsx'
import { useT } from '../../i18n/useT.ts'

/** Nothing can answer before there is an account to answer on. */
export function NoAccountsMessage({ wsId }: { wsId: string }) {
  const { t } = useT()
  return (
    <Message tone="warn">
      {t('flows.accounts.none')} <Link to={`/w/${wsId}/channels`}>{t('flows.accounts.connect')}</Link>
    </Message>
  )
}
