import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import type { Workspace } from '../../../shared/workspaces/workspaces.ts'

export interface WorkspaceEntry extends Workspace {
  id: string
  role: WorkspaceRole
  reportMail: boolean
}

export interface LoadingRecord {
  /** Null when the document does not exist or can't be read. */
  ws?: (Workspace & { id: string }) | null
  unreachable?: boolean
  /** Null if it can't be read. */
  role?: WorkspaceRole | null
  reportMail?: boolean
  roleUnreachable?: boolean
}

export interface Listing {
  uid: string
  ids: readonly string[]
  records: Record<string, LoadingRecord>
  isComplete: boolean
  /** While the list is incomplete, the workspaces of the last complete one that are still listed. */
  entries: WorkspaceEntry[]
}

/** Returns the same object if nothing has changed. Otherwise, workspaces that are still listed stay visible. */
export function listingFor(listing: Listing | null, uid: string, ids: readonly string[]): Listing {
  const earlier = listing?.uid === uid ? listing : null
  if (earlier?.ids.join() === ids.join()) return earlier as Listing
  const entries = earlier?.entries.filter(({ id }) => ids.includes(id)) ?? []
  return { uid, ids, records: {}, isComplete: ids.length === 0, entries }
}

export function updateListing(
  listing: Listing | null,
  uid: string,
  ids: readonly string[],
  id: string,
  update: LoadingRecord,
): Listing {
  const earlier = listingFor(listing, uid, ids)
  const records = { ...earlier.records, [id]: { ...earlier.records[id], ...update } }
  const entries = completeEntries(ids, records)
  return { uid, ids, records, isComplete: entries !== null, entries: entries ?? earlier.entries }
}

function completeEntries(
  ids: readonly string[],
  records: Record<string, LoadingRecord>,
): WorkspaceEntry[] | null {
  const entries: WorkspaceEntry[] = []
  for (const id of ids) {
    const { ws, role, reportMail = false } = records[id] ?? {}
    if (ws === undefined || role === undefined) return null
    if (ws && role) entries.push({ ...ws, role, reportMail })
  }
  return entries
}
