import { mayEdit } from '../../shared/workspaces/roles.ts'
import type { Caller } from '../caller.ts'
import { roleIn } from '../documents/membership.ts'
import { Records } from '../documents/records.ts'
import { type DocumentStore, parentOf } from '../documents/store.ts'

type Intent = 'read' | 'write'

/**
 * The files that members use; the first part of each path names their workspace. The backend puts variants
 * beside an original, and it alone reads what was uploaded for an import.
 */
const PATHS: Record<Intent, RegExp[]> = {
  read: [/^workspaces\/([^/]+)\/(?:media|fonts)\/[^/]+\/[^/]+$/],
  write: [
    /^workspaces\/([^/]+)\/media\/[^/]+\/original\.[^/.]+$/,
    /^workspaces\/([^/]+)\/fonts\/[^/]+\/font\.[^/.]+$/,
    /^workspaces\/([^/]+)\/imports\/[^/]+\/contacts\.csv$/,
  ],
}

export function mayUseFile(
  intent: Intent,
  caller: Caller | undefined,
  path: string,
  documents: DocumentStore,
): boolean {
  const wsId = PATHS[intent].map((pattern) => pattern.exec(path)?.[1]).find(Boolean)
  const role = caller && wsId && roleIn(documents, wsId, caller.uid)
  if (!role) return false
  return intent === 'read' || (mayEdit(role) && isAwaited(path, documents))
}

/**
 * The record of a file is there first. Whoever deletes it wants no file either. An import takes one until it has been
 * checked; when it has ended, or is fetched from a tool, it takes none.
 */
function isAwaited(path: string, documents: DocumentStore): boolean {
  const folder = parentOf(path)
  if (!parentOf(folder).endsWith('/imports')) return documents.get(folder) !== undefined
  const { source, status } = new Records(documents).read('imports', folder) ?? {}
  return source === 'csv' && status === 'upload'
}
