import { Link } from 'react-router'
import { Message } from '../../components/ui/Message.tsx'
import { useChannels } from '../../data/channels/channels.ts'
import { useT } from '../../i18n/useT.ts'

/**
 * Shown when the caller finds no account for auto-replies. While the accounts are still loading, it shows nothing,
 * since there may be one.
 */
export function NoAccountsMessage({ wsId }: { wsId: string }) {
  const { t } = useT()
  const { loading, error } = useChannels(wsId)
  if (loading || error) return null
  return (
    <Message tone="warn">
      {t('flows.accounts.none')} <Link to={`/w/${wsId}/channels`}>{t('flows.accounts.connect')}</Link>
    </Message>
  )
}
