import { type MailDomain, normalizeMailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { parseDate } from '../../../../shared/stored.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { patchFields, type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { buildSimulatedDomainDeletion } from '../../../platforms/simulatedDomains.ts'

export interface StoredDomain extends MailDomain {
  /** Since when the backend has waited for the business to set up the current DNS records. */
  waitingSince?: Date
  /** When the domain was first verified with its current DNS records. */
  readyAt?: Date
}

export const domainsPath = (workspace: string): string => collectionPath(workspace, 'mailDomains')

export function normalizeStoredDomain(stored: object, id: string): StoredDomain {
  const { waitingSince, readyAt, ...domain } = normalizeMailDomain(stored, id) as StoredDomain
  return { ...domain, waitingSince: parseDate(waitingSince), readyAt: parseDate(readyAt) }
}

export function domainOf(records: Records, workspace: string): StoredDomain | undefined {
  const [stored] = records.list(domainsPath(workspace))
  return stored && normalizeStoredDomain(stored, stored.id)
}

/** The collection that says which workspace owns a domain. The ids are domain names. */
const CLAIMS = 'localMailDomains'

export interface Claim {
  workspace: string
  /**
   * When the workspace lost the domain, because it wasn't verified in time. Since then, other workspaces can add it.
   */
  releasedAt?: Date
}

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue

export const claimOf = (records: Records, domain: string): Claim | undefined =>
  records.get<Claim>(`${CLAIMS}/${domain}`)

export const claimWrite = (domain: string, claim: Claim): Write =>
  setRecord(`${CLAIMS}/${domain}`, { ...claim })

export const listClaims = (records: Records): (Claim & { id: string })[] => records.list<Claim>(CLAIMS)

export function isClaimedByOthers(records: Records, domain: string, workspace: string): boolean {
  const claim = claimOf(records, domain)
  return (
    claim !== undefined &&
    claim.workspace !== workspace &&
    !claim.releasedAt &&
    !!records.get(claim.workspace)
  )
}

/** Only marks the domain for removal. `domainJob` then removes it. */
export const buildRemovalMarkWrite = (workspace: string, { id }: Pick<StoredDomain, 'id'>): Write =>
  patchFields(`${domainsPath(workspace)}/${id}`, { status: 'removing', sending: false, blockers: [] })

export const domainReleaseWrites = (domain: string): Write[] => [
  { path: `${CLAIMS}/${domain}`, delete: true },
  buildSimulatedDomainDeletion(domain),
]

export const allDomainReleaseWrites = (records: Records, workspace: string): Write[] =>
  records.find(CLAIMS, byWorkspace, workspace).flatMap(({ id }) => domainReleaseWrites(id))
