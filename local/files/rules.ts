/*
 * Decides whether a caller may use a storage path. The path must match a pattern of the intent,
 * whose group names the workspace in which the caller needs a role. Writing also needs a role that
 * may edit, and a record that the file belongs to.
 */
import { mayEdit } from '../../shared/workspaces/roles.ts'
import type { Caller } from '../caller.ts'
import { roleIn } from '../documents/membership.ts'
import { Records } from '../documents/records.ts'
import { type DocumentStore, parentOf } from '../documents/store.ts'

type Intent = 'read' | 'write'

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

function isExpected(path: string, documents: DocumentStore): boolean {
  const folder = parentOf(path)
  // For media and fonts, the record must merely exist. An import accepts its file only with source
  // `csv` and status `upload`.
  if (!parentOf(folder).endsWith('/imports')) return documents.get(folder) !== undefined
  const { source, status } = new Records(documents).read('imports', folder) ?? {}
  return source === 'csv' && status === 'upload'
}
