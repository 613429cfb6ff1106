import { DNS_PROVIDERS } from '../../shared/mail/domain/dnsProviders.ts'
import { DNS_RECORD_STATES, type DnsRecordState } from '../../shared/mail/domain/mailDomain.ts'
import { createNormalizer, parseBoolean, parseMap, parseOption } from '../../shared/stored.ts'
import { type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'

/** Who has registered the domain with the service that sends the e-mails: Brindlemark, somebody else, or nobody. */
export const IDENTITIES = ['ours', 'taken', 'missing'] as const

export interface SimulatedDomain {
  /** The states of the DNS records by their id. Records without an entry are missing. */
  records: Record<string, DnsRecordState>
  /** The DNS provider's id in `DNS_PROVIDERS`. */
  host?: string
  hasDmarc?: boolean
  identity: (typeof IDENTITIES)[number]
}

const simulatedDomainPath = (domain: string): string => `localDns/${domain}`

export const normalizeSimulatedDomain = createNormalizer<SimulatedDomain>({
  records: (value) => parseMap(value, (state) => parseOption(state, DNS_RECORD_STATES)),
  host: (value) =>
    parseOption(
      value,
      DNS_PROVIDERS.map(({ id }) => id),
    ),
  hasDmarc: parseBoolean,
  identity: (value) => parseOption(value, IDENTITIES) ?? 'ours',
})

export const readSimulatedDomain = (records: Records, domain: string): SimulatedDomain =>
  normalizeSimulatedDomain(records.get(simulatedDomainPath(domain)))

export const buildSimulatedDomainWrite = (domain: string, simulated: SimulatedDomain): Write =>
  setRecord(simulatedDomainPath(domain), { ...simulated })

export const buildSimulatedDomainDeletion = (domain: string): Write => ({
  path: simulatedDomainPath(domain),
  delete: true,
})

export function listNameServers({ host }: SimulatedDomain): string[] {
  const provider = DNS_PROVIDERS.find(({ id }) => id === host)
  return provider ? [`ns1.${provider.nameServers[0]}`] : []
}
