/*
 * Shows the card for a workspace's own sending domain: its status, a sentence with the current
 * sender address, and a body that fits the situation. It loads the domain and creates the one
 * `actions` object that the form or the details below use for their calls and errors. Without a
 * domain, the body is an error, a note on what is lacking, or the form to add one.
 */
import {
  confirmFromAddress,
  type MailDomain,
  type MailDomainState,
  ownFromAddress,
  sharedFromAddress,
} from '../../../../../../shared/mail/domain/mailDomain.ts'
import type { MailSender } from '../../../../../../shared/mail/mailSender.ts'
import { HelpLink } from '../../../../components/ui/HelpLink.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { config } from '../../../../config.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useMailDomain } from '../../../../data/mail/domains.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { AddDomainForm } from './AddDomainForm.tsx'
import { DomainDetails } from './DomainDetails.tsx'
import { useDomainActions } from './useDomainActions.tsx'
import './MailDomainCard.css'

const DOMAIN_STATUS_BADGES: Record<MailDomainState, string> = {
  creating: 'bm-badge-warn',
  pending: 'bm-badge-warn',
  verified: 'bm-badge-ok',
  failed: 'bm-badge-danger',
  broken: 'bm-badge-danger',
  removing: '',
}

interface MailDomainCardProps {
  wsId: string
  sender: MailSender
}

export function MailDomainCard({ wsId, sender }: MailDomainCardProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { domain, loading, error } = useMailDomain(wsId)
  const actions = useDomainActions()
  // Only the first load hides the card. When the domain is loaded again, the card stays, so that
  // text typed in the forms below is not lost. The hooks have to stay above this line, because
  // React needs the same hooks on each render.
  if (loading && !domain) return null

  const shared = sharedFromAddress(sender.handle, config.sendingDomain)
  // Both the handle and the tenant name have to exist before a domain can be added; until then a
  // note takes the place of the form.
  const isSenderReady = Boolean(sender.handle && sender.tenantName)
  // The order of the cases in the body matters. A known domain comes before an error, so a failed
  // reload does not hide it. The note about the sender comes before the check for the owner, so
  // everyone sees it. The `key` gives another domain fresh state, so that an address typed for the
  // old one is not carried over.
  return (
    <section className="bm-card bm-stack bm-mail-domain" aria-labelledby="mail-domain-title">
      <header className="bm-row">
        <h2 id="mail-domain-title">{t('mailDomain.title')}</h2>
        {domain && (
          <span className={`bm-badge ${DOMAIN_STATUS_BADGES[domain.status]}`.trim()}>
            {t(`mailDomain.status.${domain.status}`)}
          </span>
        )}
      </header>
      <p className="bm-secondary">
        {domain ? senderText(t, domain, shared) : t('mailDomain.intro')}{' '}
        <HelpLink topic="email-domain">{t('mailDomain.help')}</HelpLink>
      </p>
      {domain ? (
        <DomainDetails
          key={domain.id}
          wsId={wsId}
          domain={domain}
          sharedAddress={shared}
          confirmFrom={confirmFromAddress(sender.handle, config.sendingDomain)}
          actions={actions}
        />
      ) : error ? (
        <Message tone="danger">{errorText(t, error)}</Message>
      ) : !isSenderReady ? (
        <p>{t('mailDomain.noSender')}</p>
      ) : isOwner ? (
        <AddDomainForm wsId={wsId} actions={actions} />
      ) : (
        <p>{t('mailDomain.ownerOnly')}</p>
      )}
    </section>
  )
}

/**
 * Names the domain's own address if `ownFromAddress` gives one. Otherwise it names the shared
 * address, with a separate text for 'broken', so that the user learns why the mail does not come
 * from their domain.
 */
function senderText(t: T, domain: MailDomain, shared: string): string {
  const own = ownFromAddress(domain)
  if (own) return t('mailDomain.fromNow', { from: own })
  return t(domain.status === 'broken' ? 'mailDomain.brokenText' : 'mailDomain.fromShared', { from: shared })
}
