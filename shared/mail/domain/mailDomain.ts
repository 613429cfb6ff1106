import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseBoolean,
  parseDate,
  parseMap,
  parseNonEmptyText,
  parseOption,
  parseText,
  parseTextOrEmpty,
  parseTexts,
} from '../../stored.ts'

const DOMAIN_STATES = ['creating', 'pending', 'verified', 'failed', 'broken', 'removing'] as const

export type MailDomainState = (typeof DOMAIN_STATES)[number]

/**
 * "extra": the name has more than one MX or SPF record. "doubled": the domain was added to the name twice, as in
 * "x.salon.se.salon.se".
 */
export const DNS_RECORD_STATES = ['found', 'missing', 'wrong', 'extra', 'doubled', 'unknown'] as const

export type DnsRecordState = (typeof DNS_RECORD_STATES)[number]

/**
 * Why a domain is not verified. "association": the domain is still being set up. "identity_missing": the sending
 * service no longer knows it. "identity_taken": another account there uses it.
 */
const DOMAIN_BLOCKERS = [
  'dkim',
  'mail_from',
  'association',
  'identity_missing',
  'identity_taken',
  'dns_removed',
] as const

type DomainBlocker = (typeof DOMAIN_BLOCKERS)[number]

/** Only the backend writes this record. */
export interface MailDomain {
  id: string
  /** In ASCII, such as "xn--kaf-dma.se". */
  domain: string
  /** Such as "kafé.se". */
  display: string
  localPart: string
  status: MailDomainState
  sending: boolean
  dkimTokens: string[]
  /** The zone to which the DKIM records point. Missing: the sending service's default zone. */
  dkimZone?: string
  /** The MAIL FROM domain, to which bounces are addressed. Missing: `bounceHost(domain)`. */
  mailFrom?: string
  /** The value of the MX record of the MAIL FROM domain. */
  mxHost?: string
  /** The result of the last check for each DNS record, by the record's id, such as "dkim1". */
  dns: Record<string, DnsRecordState>
  ses: { dkimStatus?: string; mailFromStatus?: string }
  /** Whether the records of the MAIL FROM domain were not found in time. */
  mailFromGaveUp: boolean
  blockers: DomainBlocker[]
  lastCheckedAt?: Date
  /** An id in `DNS_PROVIDERS`. */
  dnsProvider?: string
  /** The domain's DMARC record. `at` is the name under which it was found. */
  dmarc: { found?: boolean; at?: string }
}

export const normalizeMailDomain = createDocumentNormalizer<MailDomain>({
  domain: parseTextOrEmpty,
  display: (value, { domain }) => parseNonEmptyText(value) ?? parseTextOrEmpty(domain),
  localPart: parseTextOrEmpty,
  status: (value) => parseOption(value, DOMAIN_STATES) ?? 'pending',
  sending: (value) => value === true,
  dkimTokens: parseTexts,
  dkimZone: parseNonEmptyText,
  mailFrom: parseNonEmptyText,
  mxHost: parseNonEmptyText,
  dns: (value) => parseMap(value, (state) => parseOption(state, DNS_RECORD_STATES)),
  ses: (value) => normalizeSes(value),
  mailFromGaveUp: (value) => value === true,
  blockers: (value) => parseTexts(value).flatMap((code) => parseOption(code, DOMAIN_BLOCKERS) ?? []),
  lastCheckedAt: parseDate,
  dnsProvider: parseText,
  dmarc: (value) => normalizeDmarc(isRecord(value) ? value : {}),
})

const normalizeSes = createNormalizer<MailDomain['ses']>({ dkimStatus: parseText, mailFromStatus: parseText })
const normalizeDmarc = createNormalizer<MailDomain['dmarc']>({ found: parseBoolean, at: parseText })

export const ownFromAddress = ({ status, sending, localPart, display }: MailDomain): string | undefined =>
  status === 'verified' && sending ? `${localPart}@${display}` : undefined

/** The sender's address on the domain that all workspaces share, or only that domain if there is no `handle`. */
export const sharedFromAddress = (handle: string, shared: string): string =>
  handle ? `${handle}@${shared}` : shared

/** The sender's address of e-mails that ask for consent, even if the workspace has its own domain. */
export const confirmFromAddress = (handle: string, shared: string): string =>
  handle ? `${handle}-confirm@${shared}` : shared
