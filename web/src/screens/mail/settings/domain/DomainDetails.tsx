/*
 * Lays out everything about one sending domain, depending on its status. The DNS records are
 * worked out from the domain, split into required and optional ones, and shown in lists that share
 * the same zone, states and name style. Everyone sees the records, but the forms and buttons that
 * change something are for owners. The parts get the same `actions` object, so an error appears in
 * the part whose action failed last.
 */
import { DNS_PROVIDERS } from '../../../../../../shared/mail/domain/dnsProviders.ts'
import {
  canSendSteps,
  dmarcRecord,
  domainDnsRecords,
  registrableZone,
} from '../../../../../../shared/mail/domain/domainRecords.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import { OutboundLink } from '../../../../components/ui/OutboundLink.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { CheckRow } from './CheckRow.tsx'
import { DnsProviderSteps } from './DnsProviderSteps.tsx'
import { DnsRecordList } from './DnsRecordList.tsx'
import { ExtraRecords } from './ExtraRecords.tsx'
import { RemoveDomainRow } from './RemoveDomainRow.tsx'
import { SendingAddress } from './SendingAddress.tsx'
import { SendStepsForm } from './SendStepsForm.tsx'
import type { DomainPartProps } from './useDomainActions.tsx'

const POSTMASTER_TOOLS = 'https://postmaster.google.com'

interface DomainDetailsProps extends DomainPartProps {
  /** This workspace's address on the sending domain that all workspaces share. */
  sharedAddress: string
  /** The sender address of e-mails that ask people for their consent. */
  confirmFrom: string
}

export function DomainDetails({
  wsId,
  domain,
  sharedAddress: shared,
  confirmFrom,
  actions,
}: DomainDetailsProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { status, display, blockers, ses, dmarc } = domain
  // Only 'verified' counts as ready. A 'failed' or 'broken' domain therefore shows the DNS steps
  // and the blockers again, just as a 'pending' one does.
  const isReady = status === 'verified'
  const partProps = { wsId, domain, actions }
  const records = domainDnsRecords(domain)
  // A record without the `optional` mark counts as required. `required` also gives the number in
  // the title, in the steps and in the progress text of `CheckRow`.
  const required = records.filter(({ optional }) => !optional)
  const extra = records.filter(({ optional }) => optional)
  // Undefined if there are no optional records. Its name fills in the blocker texts as `mailFrom`.
  const [bounceRecord] = extra
  const zone = registrableZone(domain.domain)
  // Undefined if the domain's provider is not in the list. `DnsProviderSteps` then falls back to
  // the general steps.
  const provider = DNS_PROVIDERS.find(({ id }) => id === domain.dnsProvider)
  // Each provider in the list is treated as one that expects short names. For other providers the
  // rows offer the full name, and the short one next to it where it differs.
  const listProps = { states: domain.dns, zone, usesShortNames: Boolean(provider) }
  const requiredTitle = t('mailDomain.requiredTitle', { n: required.length })

  const head = (
    <div>
      <p className="bm-domain-name">{display}</p>
      <p className="bm-hint">{t('mailDomain.confirmNote', { shared: confirmFrom })}</p>
    </div>
  )
  // `dmarc.found` has more than two outcomes: true shows this note, false shows the record to add
  // further down, and any other value, such as undefined, shows neither. That is why the check
  // below compares with false instead of using `!`.
  const dmarcNote = dmarc.found && <p className="bm-hint">{t('mailDomain.dmarcFound', { at: dmarc.at })}</p>
  // While the domain is being removed, there are no records to set up and nothing to check, so the
  // rest is left out. Owners keep the row with the remove button and its error message.
  if (status === 'removing') {
    return (
      <>
        {head}
        {dmarcNote}
        {isOwner && <RemoveDomainRow {...partProps} sharedAddress={shared} />}
      </>
    )
  }
  // While the status is 'creating', the blockers and the check button are held back and a line
  // says that the domain is being prepared. The DNS steps and the required list depend on there
  // being required records, so they can already appear at that stage. The DKIM message needs both
  // the status 'failed' and a failed DKIM result.
  return (
    <>
      {head}
      {status === 'failed' && ses.dkimStatus === 'FAILED' && (
        <Message tone="danger" urgent={false}>
          {t('mailDomain.failedDkim')}
        </Message>
      )}
      {status === 'creating' && <p role="status">{t('mailDomain.preparing')}</p>}
      {!isReady && status !== 'creating' && blockers.length > 0 && (
        <ul className="bm-domain-blockers">
          {blockers.map((code) => (
            <li key={code}>{t(`mailDomain.blocker.${code}`, { mailFrom: bounceRecord?.name })}</li>
          ))}
        </ul>
      )}
      {isReady && <Message tone="ok">{t('mailDomain.ready')}</Message>}
      {!isReady && required.length > 0 && (
        <DnsProviderSteps provider={provider} n={required.length} zone={zone} />
      )}
      {required.length > 0 && (
        <section className="bm-stack">
          <h3>{requiredTitle}</h3>
          <DnsRecordList label={requiredTitle} records={required} {...listProps} />
        </section>
      )}
      {isOwner && canSendSteps(domain) && <SendStepsForm {...partProps} />}
      {extra.length > 0 && <ExtraRecords domain={domain} records={extra} {...listProps} />}
      {dmarc.found === false && (
        <section className="bm-stack">
          <div>
            <h3>{t('mailDomain.dmarcTitle')}</h3>
            <p>{t('mailDomain.dmarcText', { domain: display })}</p>
          </div>
          <DnsRecordList
            label={t('mailDomain.dmarcTitle')}
            records={[dmarcRecord(domain.domain)]}
            {...listProps}
          />
        </section>
      )}
      {dmarcNote}
      {isOwner && (
        <>
          {status !== 'creating' && <CheckRow {...partProps} required={required} />}
          <SendingAddress {...partProps} />
        </>
      )}
      {isReady && (
        <p className="bm-hint">
          {t('mailDomain.postmaster')}{' '}
          <OutboundLink href={POSTMASTER_TOOLS}>{t('mailDomain.postmasterLink')}</OutboundLink>
        </p>
      )}
      {isOwner && <RemoveDomainRow {...partProps} sharedAddress={shared} />}
    </>
  )
}
