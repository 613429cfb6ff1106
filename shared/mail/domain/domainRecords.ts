import type { MailDomain } from './mailDomain.ts'

export interface DnsRecord {
  id: string
  type: 'CNAME' | 'MX' | 'TXT'
  /** The full name, including the domain. */
  name: string
  value: string
  priority?: number
  /** E-mails can be sent without this record. */
  optional?: boolean
}

export const DEFAULT_DKIM_ZONE = 'dkim.amazonses.com'
export const SES_SPF_DOMAIN = 'amazonses.com'

const BOUNCE_LABEL = 'bounce'
const SPF_VALUE = `v=spf1 include:${SES_SPF_DOMAIN} ~all`
const DMARC_VALUE = 'v=DMARC1; p=none;'

export const bounceHost = (domain: string): string => `${BOUNCE_LABEL}.${domain}`

type RecordSource = Pick<MailDomain, 'domain' | 'dkimTokens' | 'dkimZone' | 'mailFrom' | 'mxHost'>

export function domainDnsRecords({
  domain,
  dkimTokens,
  dkimZone,
  mailFrom,
  mxHost,
}: RecordSource): DnsRecord[] {
  const host = mailFrom ?? bounceHost(domain)
  return [
    ...dkimTokens.slice(0, 3).map(
      (token, index): DnsRecord => ({
        id: `dkim${index + 1}`,
        type: 'CNAME',
        name: `${token}._domainkey.${domain}`,
        value: `${token}.${dkimZone ?? DEFAULT_DKIM_ZONE}`,
      }),
    ),
    ...(mxHost
      ? [{ id: 'mx', type: 'MX', name: host, value: mxHost, priority: 10, optional: true } as const]
      : []),
    { id: 'spf', type: 'TXT', name: host, value: SPF_VALUE, optional: true },
  ]
}

/** Gmail and Yahoo expect a DMARC record. With `p=none`, it doesn't ask them to reject any e-mails. */
export const dmarcRecord = (domain: string): DnsRecord => ({
  id: 'dmarc',
  type: 'TXT',
  name: `_dmarc.${domain}`,
  value: DMARC_VALUE,
})

/** Labels that form a public suffix with a country code, such as "co" in "salon.co.uk". */
const GENERAL_LABELS = ['co', 'com', 'net', 'org', 'gov', 'ac', 'edu', 'ltd', 'plc']

/** The part of a domain that its owner most likely manages: "salon.co.uk" for "mail.salon.co.uk". */
export function registrableZone(domain: string): string {
  const labels = domain.split('.')
  const [general = '', country = ''] = labels.slice(-2)
  const isGeneral = GENERAL_LABELS.includes(general) && /^[a-z]{2}$/.test(country)
  return labels.slice(isGeneral ? -3 : -2).join('.')
}

/**
 * The record's name as most DNS providers want it: without the zone, which they add themselves. "@" is the zone itself.
 */
export function shortRecordName(name: string, zone: string): string {
  if (!zone || zone === name) return '@'
  return name.endsWith(`.${zone}`) ? name.slice(0, -zone.length - 1) : name
}

/**
 * Whether the owner can mail the DNS records to the person who manages the DNS. For a `failed` domain, the records are
 * useless if the sending service has given up looking for them, no longer knows the domain, or has it in another
 * account.
 */
export const canSendSteps = ({ status, ses, blockers }: MailDomain): boolean =>
  status === 'pending' ||
  status === 'broken' ||
  (status === 'failed' &&
    ses.dkimStatus !== 'FAILED' &&
    !blockers.includes('identity_taken') &&
    !blockers.includes('identity_missing'))
