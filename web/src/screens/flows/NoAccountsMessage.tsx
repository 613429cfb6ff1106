import { Link } from 'react-router'
import { Message } from '../../components/ui/Message.tsx'
import { useChannels } from '../../data/channels/channels.ts'
import { useT } from '../../i18n/useT.ts'

/**
 * For a workspace without accounts for auto-replies, which the caller checks. Shows nothing until the accounts have
 * loaded.
 */
export function NoAccountsMessage({ wsId }: { wsId: string }) {
  const { t } = useT()
  const { isKnown } = useChannels(wsId)
  if (!isKnown) return null
  return (
    <Message tone="warn">
      {t('flows.accounts.none')} <Link to={`/w/${wsId}/channels`}>{t('flows.accounts.connect')}</Link>
    </Message>
  )
}
