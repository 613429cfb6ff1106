/*
 * Explains how to enter the DNS records. Without a known provider it shows four general steps and
 * a hint with the registrable domain. With one, it puts the steps together from what is known
 * about that provider's site.
 */
import type { DnsProvider } from '../../../../../../shared/mail/domain/dnsProviders.ts'
import { OutboundLink } from '../../../../components/ui/OutboundLink.tsx'
import { StepList } from '../../../../components/ui/StepList.tsx'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'

interface DnsProviderStepsProps {
  /** The domain's DNS provider, if there are special instructions for it. */
  provider: DnsProvider | undefined
  /** How many DNS records the domain needs. */
  n: number
  /** The registrable domain: "salon.se", even if the business sends from "mail.salon.se". */
  zone: string
}

export function DnsProviderSteps({ provider, n, zone }: DnsProviderStepsProps) {
  const { t } = useT()
  if (!provider) {
    return (
      <section className="bm-stack">
        <h3>{t('mailDomain.stepsTitle')}</h3>
        <StepList
          keys={['mailDomain.step1', 'mailDomain.step2', 'mailDomain.step3', 'mailDomain.step4']}
          variables={{ n }}
        />
        <p className="bm-hint">{t('mailDomain.hostHint', { zone })}</p>
      </section>
    )
  }
  const { name, url, path, add, nameField, valueField, noProxy } = provider
  // Each step has a plain variant for when the provider's entry lacks the words to fill in. Step 3
  // needs both field names; one is not enough. An entry with no `add`, both field names and
  // `noProxy` gives step1, step2Plain, step3, noProxy, step4.
  const keys: MessageKey[] = [
    'mailDomain.provider.step1',
    add ? 'mailDomain.provider.step2' : 'mailDomain.provider.step2Plain',
    nameField && valueField ? 'mailDomain.provider.step3' : 'mailDomain.provider.step3Plain',
    ...(noProxy ? (['mailDomain.provider.noProxy'] as const) : []),
    'mailDomain.provider.step4',
  ]
  // `path` can contain the words "your domain", which are replaced by the real zone: "Domains >
  // your domain > DNS" becomes "Domains > salon.se > DNS". Only the first occurrence is replaced,
  // as the pattern is a string.
  return (
    <section className="bm-stack">
      <header className="bm-row">
        <h3>{t('mailDomain.provider.at', { name })}</h3>
        <OutboundLink href={url} className="bm-btn bm-btn-secondary bm-btn-small">
          {t('mailDomain.provider.open', { name })}
        </OutboundLink>
      </header>
      <StepList
        keys={keys}
        variables={{ name, path: path.replace('your domain', zone), add, nameField, valueField, n }}
      />
      <p className="bm-hint">{t('mailDomain.provider.usually')}</p>
    </section>
  )
}
