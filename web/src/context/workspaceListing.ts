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
  role?: WorkspaceRole
  reportMail?: boolean
  roleUnreachable?: boolean
}

export interface Listing {
  uid: string
  /** The ids that the records belong to. */
  ids: readonly string[]
  records: Record<string, LoadingRecord>
  /** The last complete list: what is shown until the next one is complete. */
  entries: WorkspaceEntry[] | null
}

/** Takes in what one listener has heard. */
export function updateListing(
  listing: Listing | null,
  uid: string,
  ids: readonly string[],
  id: string,
  news: LoadingRecord,
): Listing {
  const isSameUser = listing?.uid === uid
  const records = isSameUser && listing.ids.join() === ids.join() ? listing.records : {}
  const next = { ...records, [id]: { ...records[id], ...news } }
  const entries = completeEntries(ids, next) ?? (isSameUser ? listing.entries : null)
  return { uid, ids, records: next, entries }
}

function completeEntries(
  ids: readonly string[],
  records: Record<string, LoadingRecord>,
): WorkspaceEntry[] | null {
  const entries: WorkspaceEntry[] = []
  for (const id of ids) {
    const { ws, role, reportMail = false } = records[id] ?? {}
    if (ws === undefined || role === undefined) return null
    if (ws) entries.push({ ...ws, role, reportMail })
  }
  return entries
}
