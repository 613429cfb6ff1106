import { Link } from 'react-router'
import { Message } from '../../components/ui/Message.tsx'
import { useT } from '../../i18n/useT.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useIsRefused } from '../../services/refusals.ts'

/** Nothing can answer before there is an account to answer on. Only the server says that there is none. */
export function NoAccountsMessage({ wsId }: { wsId: string }) {
  const { t } = useT()
  const isUnreachable = useIsUnreachable()
  const isRefused = useIsRefused()
  if (isUnreachable || isRefused) return null
  return (
    <Message tone="warn">
      {t('flows.accounts.none')} <Link to={`/w/${wsId}/channels`}>{t('flows.accounts.connect')}</Link>
    </Message>
  )
}
