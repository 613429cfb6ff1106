import { mayEdit } from '../../shared/workspaces/roles.ts'
import type { Caller } from '../caller.ts'
import { roleIn } from '../documents/membership.ts'
import { Records } from '../documents/records.ts'
import { type DocumentStore, parentOf } from '../documents/store.ts'

type Intent = 'read' | 'write'

/**
 * The paths that members may use. The first capture group is the workspace's id. Only the backend writes the prepared
 * versions beside an original, and only the backend reads files that were uploaded for an import.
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
  return intent === 'read' || (mayEdit(role) && isExpected(path, documents))
}

/**
 * The record of a file has to exist before the upload. An import accepts a file only until one has been checked, and
 * none if it fetches the contacts from another tool.
 */
function isExpected(path: string, documents: DocumentStore): boolean {
  const folder = parentOf(path)
  if (!parentOf(folder).endsWith('/imports')) return documents.get(folder) !== undefined
  const { source, status } = new Records(documents).read('imports', folder) ?? {}
  return source === 'csv' && status === 'upload'
}
