import { DNS_PROVIDERS } from '../../shared/mail/domain/dnsProviders.ts'
import { RECORD_STATES, type RecordState } from '../../shared/mail/domain/mailDomain.ts'
import { flagOf, mapOf, normalizer, oneOf } from '../../shared/stored.ts'
import { type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'

/** Whose a domain is at the service that sends the e-mails. */
export const IDENTITIES = ['ours', 'taken', 'missing'] as const

/** A business's domain as the world sees it: its DNS, and the sending service. */
export interface DomainOutside {
  /** What stands where a record should be, by the record's id. Nothing does where none is given. */
  records: Record<string, RecordState>
  /** Which of `DNS_PROVIDERS` it is at. */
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

/** The names of the servers that answer for it. */
export function nameServersOf({ host }: DomainOutside): string[] {
  const provider = DNS_PROVIDERS.find(({ id }) => id === host)
  return provider ? [`ns1.${provider.nameServers[0]}`] : []
}
