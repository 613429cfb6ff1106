import { DNS_PROVIDERS } from '../../shared/mail/domain/dnsProviders.ts'
import { RECORD_STATES, type RecordState } from '../../shared/mail/domain/mailDomain.ts'
import { flagOf, mapOf, normalizer, oneOf } from '../../shared/stored.ts'
import { type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'

/** Who owns a domain at the service that sends the e-mails. */
export const IDENTITIES = ['ours', 'taken', 'missing'] as const

/** The simulated state of a business's domain: its DNS, and its entry at the sending service. */
export interface DomainOutside {
  /** The state of each DNS record that Brindlemark asks for, by record id. Records without an entry are missing. */
  records: Record<string, RecordState>
  /** The DNS provider's id in `DNS_PROVIDERS`. */
  host?: string
  hasDmarc?: boolean
  identity: (typeof IDENTITIES)[number]
}

const outsidePath = (domain: string): string => `localDns/${domain}`

export const normalizeOutside = normalizer<DomainOutside>({
  records: (value) => mapOf(value, (state) => oneOf(state, RECORD_STATES)),
  host: (value) =>
    oneOf(
      value,
      DNS_PROVIDERS.map(({ id }) => id),
    ),
  hasDmarc: flagOf,
  identity: (value) => oneOf(value, IDENTITIES) ?? 'ours',
})

export const domainOutside = (records: Records, domain: string): DomainOutside =>
  normalizeOutside(records.get(outsidePath(domain)))

export const outsideWrite = (domain: string, outside: DomainOutside): Write =>
  setRecord(outsidePath(domain), { ...outside })

export const forgetOutside = (domain: string): Write => ({ path: outsidePath(domain), delete: true })

export function nameServersOf({ host }: DomainOutside): string[] {
  const provider = DNS_PROVIDERS.find(({ id }) => id === host)
  return provider ? [`ns1.${provider.nameServers[0]}`] : []
}
