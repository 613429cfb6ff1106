/*
 * Brings together the e-mail settings of a workspace: the sender with its status and form, the
 * mail domain and the forms. The sender is loaded here and passed down, so the cards work with the
 * same data. Until it is there, loading or an error is shown in their place. The address that
 * e-mails come from is worked out here too, with an own domain taking precedence over the shared
 * one.
 */
import { confirmFromAddress, ownFromAddress } from '../../../../../shared/mail/domain/mailDomain.ts'
import { senderFromLine } from '../../../../../shared/mail/mailSender.ts'
import { isSendingOpen } from '../../../../../shared/workspaces/workspaces.ts'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { config } from '../../../config.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useMailDomain } from '../../../data/mail/domains.ts'
import { useMailSender } from '../../../data/mail/mailFooter.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { MailDomainCard } from './domain/MailDomainCard.tsx'
import { MailFormsCard } from './forms/MailFormsCard.tsx'
import { SenderForm } from './SenderForm.tsx'
import './MailSenderSettings.css'

/**
 * Badge colour by sender status. A sender without a status gets the plain badge and the text for
 * `none`.
 */
const SENDER_STATUS_BADGES = {
  active: 'bm-badge-ok',
  review: 'bm-badge-warn',
  suspended: 'bm-badge-danger',
}

export function MailSenderSettings({ wsId }: { wsId: string }) {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const { item: sender, ...live } = useMailSender(wsId)
  const { domain } = useMailDomain(wsId)
  // The form below is mounted only once the sender exists, so it can start from real values. The
  // hooks have to stay above this return.
  if (!sender) return <LoadingOrError list={live} />

  const { status, statusReason } = sender
  const from = senderFromLine(sender, config.sendingDomain)
  // Undefined without a domain, and also if `ownFromAddress` yields nothing for it; the text below
  // then falls back to the shared address.
  const ownFrom = domain ? ownFromAddress(domain) : undefined
  // The address on the shared sending domain, named next to the own one in the text for workspaces
  // with an own domain.
  const shared = confirmFromAddress(sender.handle, config.sendingDomain)
  // The hint has three cases in this order: the own address, the shared sender line, and a note
  // that nothing is set up, which only the owner sees. A status reason is shown only while the
  // status is not `active`, so an old reason doesn't linger after approval.
  return (
    <>
      <section className="bm-card bm-stack bm-sender">
        <header className="bm-row">
          <h2>{t('email.title')}</h2>
          <span className={`bm-badge ${status ? SENDER_STATUS_BADGES[status] : ''}`.trim()}>
            {t(`email.status.${status ?? 'none'}`)}
          </span>
        </header>
        <p className="bm-secondary">{t('email.text')}</p>
        {!isSendingOpen(current) && <Message tone="warn">{t('mail.send.closed')}</Message>}
        <SenderForm wsId={wsId} sender={sender} ownFrom={ownFrom} />
        <div className="bm-hint">
          {ownFrom ? (
            <p>{t('mailDomain.fromOwn', { from: ownFrom, shared })}</p>
          ) : from ? (
            <p>{t('email.from', { from })}</p>
          ) : (
            isOwner && <p>{t('email.notSetUp')}</p>
          )}
          {statusReason && status !== 'active' && (
            <p className="bm-hint-error">
              {t('email.statusReason', {
                reason: knownText(t, `mail.send.hold.${statusReason}`, statusReason),
              })}
            </p>
          )}
          <p>{t('email.sandbox')}</p>
        </div>
      </section>
      <MailDomainCard wsId={wsId} sender={sender} />
      <MailFormsCard wsId={wsId} sender={sender} />
    </>
  )
}
