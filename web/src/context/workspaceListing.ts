import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import type { Workspace } from '../../../shared/workspaces/workspaces.ts'

/** A workspace that the person belongs to, with their own part in it. */
export interface WorkspaceEntry extends Workspace {
  id: string
  role: WorkspaceRole
  reportMail: boolean
}

/** What has been heard of one listed workspace. It is complete once both documents have answered. */
export interface LoadingRecord {
  /** Null when the document does not exist or can't be read. */
  ws?: (Workspace & { id: string }) | null
  unreachable?: boolean
  /** Null where the server has not said it: then nothing can be shown of what the person may do there. */
  role?: WorkspaceRole | null
  reportMail?: boolean
  roleUnreachable?: boolean
}

export interface Listing {
  uid: string
  /** The ids that the records belong to. */
  ids: readonly string[]
  records: Record<string, LoadingRecord>
  /** Whether every listed workspace has answered. */
  isComplete: boolean
  /** What the last complete list held, without what has left it since: shown until the next one is complete. */
  entries: WorkspaceEntry[]
}

/** The listing for these ids: the one that there is, or a new one that has forgotten whatever is not listed. */
export function listingFor(listing: Listing | null, uid: string, ids: readonly string[]): Listing {
  const earlier = listing?.uid === uid ? listing : null
  if (earlier?.ids.join() === ids.join()) return earlier as Listing
  const entries = earlier?.entries.filter(({ id }) => ids.includes(id)) ?? []
  return { uid, ids, records: {}, isComplete: ids.length === 0, entries }
}

/** Takes in what one listener has heard. */
export function updateListing(
  listing: Listing | null,
  uid: string,
  ids: readonly string[],
  id: string,
  news: LoadingRecord,
): Listing {
  const earlier = listingFor(listing, uid, ids)
  const records = { ...earlier.records, [id]: { ...earlier.records[id], ...news } }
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
