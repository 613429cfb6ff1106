import {
  documentNormalizer,
  filledTextOf,
  flagOf,
  isRecord,
  mapOf,
  normalizer,
  oneOf,
  plainTextOf,
  textOf,
  textsOf,
  timeOf,
} from '../../stored.ts'

export const DOMAIN_STATES = ['creating', 'pending', 'verified', 'failed', 'broken', 'removing'] as const

export type MailDomainState = (typeof DOMAIN_STATES)[number]

/** What was found where a record should be. */
export const RECORD_STATES = ['found', 'missing', 'wrong', 'extra', 'doubled', 'unknown'] as const

export type RecordState = (typeof RECORD_STATES)[number]

/** What still keeps a domain from being ready. */
export const DOMAIN_BLOCKERS = [
  'dkim',
  'mail_from',
  'association',
  'identity_missing',
  'identity_taken',
  'dns_removed',
] as const

export type DomainBlocker = (typeof DOMAIN_BLOCKERS)[number]

/** The domain of its own that a workspace sends from. The backend writes it. */
export interface MailDomain {
  id: string
  /** As the domain name system has it. */
  domain: string
  /** As people write it. */
  display: string
  /** What stands before the "@". */
  localPart: string
  status: MailDomainState
  /** E-mails go out from it. */
  sending: boolean
  dkimTokens: string[]
  /** Where the records of the tokens point. Missing: the sending service's usual zone. */
  dkimZone?: string
  /** The host that e-mails come back to. Missing: the usual one of the domain. */
  mailFrom?: string
  mxHost?: string
  /** By the ids of the records. */
  dns: Record<string, RecordState>
  /** How the sending service itself sees the domain. */
  ses: { dkimStatus?: string; mailFromStatus?: string }
  mailFromGaveUp: boolean
  blockers: DomainBlocker[]
  lastCheckedAt?: Date
  /** The host of its DNS, by its id in `dnsProviders`. */
  dnsProvider?: string
  dmarc: { found?: boolean; at?: string }
}

export const normalizeMailDomain = documentNormalizer<MailDomain>({
  domain: plainTextOf,
  display: (value, { domain }) => filledTextOf(value) ?? plainTextOf(domain),
  localPart: plainTextOf,
  status: (value) => oneOf(value, DOMAIN_STATES) ?? 'pending',
  sending: (value) => value === true,
  dkimTokens: textsOf,
  dkimZone: filledTextOf,
  mailFrom: filledTextOf,
  mxHost: filledTextOf,
  dns: (value) => mapOf(value, (state) => oneOf(state, RECORD_STATES)),
  ses: (value) => sesOf(value),
  mailFromGaveUp: (value) => value === true,
  blockers: (value) => textsOf(value).flatMap((code) => oneOf(code, DOMAIN_BLOCKERS) ?? []),
  lastCheckedAt: timeOf,
  dnsProvider: textOf,
  dmarc: (value) => dmarcOf(isRecord(value) ? value : {}),
})

const sesOf = normalizer<MailDomain['ses']>({ dkimStatus: textOf, mailFromStatus: textOf })
const dmarcOf = normalizer<MailDomain['dmarc']>({ found: flagOf, at: textOf })

/** The own address, while e-mails go out from it. */
export const ownFromAddress = ({ status, sending, localPart, display }: MailDomain): string | undefined =>
  status === 'verified' && sending ? `${localPart}@${display}` : undefined

/** Where e-mails come from without a domain of the workspace's own. `shared`: the domain that all share. */
export const sharedFromAddress = (handle: string, shared: string): string =>
  handle ? `${handle}@${shared}` : shared

/** Where the e-mails come from that ask people to confirm, whatever domain the workspace has. */
export const confirmFromAddress = (handle: string, shared: string): string =>
  handle ? `${handle}-confirm@${shared}` : shared
