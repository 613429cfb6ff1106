import { type MailDomain, normalizeMailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import { collectionIn } from '../../../../shared/recordPath.ts'
import { timeOf } from '../../../../shared/stored.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { fieldsWrite, type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { forgetOutside } from '../../../platforms/domains.ts'

/** What the backend alone knows of it. */
export interface StoredDomain extends MailDomain {
  /** Since when its present records are waited for. */
  waitingSince?: Date
  /** When they were first all found. */
  readyAt?: Date
}

export const domainsOf = (workspace: string): string => collectionIn(workspace, 'mailDomains')

export function readDomain(stored: object, id: string): StoredDomain {
  const { waitingSince, readyAt, ...domain } = normalizeMailDomain(stored, id) as StoredDomain
  return { ...domain, waitingSince: timeOf(waitingSince), readyAt: timeOf(readyAt) }
}

/** The domain of its own that a workspace has: the same one that its members see. */
export function domainOf(records: Records, workspace: string): StoredDomain | undefined {
  const [stored] = records.list(domainsOf(workspace))
  return stored && readDomain(stored, stored.id)
}

/** Whose a domain is, by its name. */
const CLAIMS = 'localMailDomains'

export interface Claim {
  workspace: string
  /** It was taken away from them then. Others can have it. */
  releasedAt?: Date
}

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue

export const claimOf = (records: Records, domain: string): Claim | undefined =>
  records.get<Claim>(`${CLAIMS}/${domain}`)

export const claimWrite = (domain: string, claim: Claim): Write =>
  setRecord(`${CLAIMS}/${domain}`, { ...claim })

export const allClaims = (records: Records): (Claim & { id: string })[] => records.list<Claim>(CLAIMS)

/** Whether it belongs to another workspace that is still there. */
export function isTaken(records: Records, domain: string, workspace: string): boolean {
  const claim = claimOf(records, domain)
  return (
    claim !== undefined &&
    claim.workspace !== workspace &&
    !claim.releasedAt &&
    !!records.get(claim.workspace)
  )
}

/** `domainJob` does the rest. */
export const removalWrite = (workspace: string, { id }: Pick<StoredDomain, 'id'>): Write =>
  fieldsWrite(`${domainsOf(workspace)}/${id}`, { status: 'removing', sending: false, blockers: [] })

/** Others can have the domain, and nothing of it is left at the sending service. */
export const releaseWrites = (domain: string): Write[] => [
  { path: `${CLAIMS}/${domain}`, delete: true },
  forgetOutside(domain),
]

export const releaseDomains = (records: Records, workspace: string): Write[] =>
  records.find(CLAIMS, byWorkspace, workspace).flatMap(({ id }) => releaseWrites(id))
