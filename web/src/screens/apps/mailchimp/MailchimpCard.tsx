/*
 * Shows the Mailchimp connection of the current workspace. Until it is loaded, only the loading or
 * error state appears. Then a connected account gets its settings, while an unconnected one gets
 * the connect form for owners and a short text for others.
 */
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useMailchimp } from '../../../data/apps/mailchimp.ts'
import { useT } from '../../../i18n/useT.ts'
import { AppCard } from '../AppCard.tsx'
import { useStateWhileConnected } from '../useStateWhileConnected.ts'
import { ConnectMailchimp } from './ConnectMailchimp.tsx'
import './Mailchimp.css'
import { MailchimpAccount } from './MailchimpAccount.tsx'

export function MailchimpCard() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  // The hooks below must run on every render, so without a current workspace they get an empty id
  // instead of being skipped.
  const wsId = current?.id ?? ''
  const { item: mc, ...live } = useMailchimp(wsId)
  // Set by the connect form and shown in place of the account name. It is kept here because the
  // form is removed once the account is connected.
  const [notice, setNotice] = useStateWhileConnected<string>(mc?.connected)

  return (
    <AppCard
      mark={<BrandMark brand="mailchimp" size={40} shape="rounded" />}
      title={t('integrations.mc.name')}
      text={t('integrations.mc.text')}
      state={mc?.connected && <span className="bm-badge bm-badge-ok">{t('integrations.connected')}</span>}
    >
      <LoadingOrError list={live} />
      {mc?.connected && (
        <>
          {notice ? (
            <Message tone="ok">{notice}</Message>
          ) : (
            <p>{t('integrations.mc.account', { name: mc.accountName || t('integrations.mc.name') })}</p>
          )}
          <MailchimpAccount wsId={wsId} mc={mc} />
        </>
      )}
      {mc && !mc.connected && isOwner && <ConnectMailchimp wsId={wsId} onDone={setNotice} />}
      {mc && !mc.connected && !isOwner && <p>{t('integrations.ownerOnly')}</p>}
    </AppCard>
  )
}
