import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import type { Workspace } from '../../../shared/workspaces/workspaces.ts'

export interface WorkspaceEntry extends Workspace {
  id: string
  role: WorkspaceRole
  reportMail: boolean
}

export interface PartialWorkspace {
  /** Missing while it is loading. Null if the document does not exist or can't be read. */
  ws?: (Workspace & { id: string }) | null
  unreachable?: boolean
  /** Missing while it is loading. Null if it can't be read. */
  role?: WorkspaceRole | null
  reportMail?: boolean
  roleUnreachable?: boolean
}

export interface Listing {
  uid: string
  ids: readonly string[]
  records: Record<string, PartialWorkspace>
  isComplete: boolean
  /**
   * The workspaces to show. Until all records are loaded, these are the ones from the last complete list that are still
   * in `ids`.
   */
  entries: WorkspaceEntry[]
}

/**
 * Returns `listing` itself if it is for this user and these ids. Otherwise, returns a new one, which keeps showing the
 * user's earlier workspaces that are still in `ids`.
 */
export function reuseOrResetListing(listing: Listing | null, uid: string, ids: readonly string[]): Listing {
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
  update: PartialWorkspace,
): Listing {
  const earlier = reuseOrResetListing(listing, uid, ids)
  const records = { ...earlier.records, [id]: { ...earlier.records[id], ...update } }
  const entries = completeEntries(ids, records)
  return { uid, ids, records, isComplete: entries !== null, entries: entries ?? earlier.entries }
}

function completeEntries(
  ids: readonly string[],
  records: Record<string, PartialWorkspace>,
): WorkspaceEntry[] | null {
  const entries: WorkspaceEntry[] = []
  for (const id of ids) {
    const { ws, role, reportMail = false } = records[id] ?? {}
    if (ws === undefined || role === undefined) return null
    if (ws && role) entries.push({ ...ws, role, reportMail })
  }
  return entries
}
