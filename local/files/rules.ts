import { mayEdit } from '../../shared/roles.ts'
import type { Caller } from '../caller.ts'
import { roleIn } from '../documents/membership.ts'
import type { DocumentStore } from '../documents/store.ts'

interface FileRule {
  path: RegExp
  /** Files that only the backend reads again. */
  isPrivate?: true
}

/** Where members keep files; the first part of each path names their workspace. */
const RULES: FileRule[] = [
  { path: /^workspaces\/([^/]+)\/media\/[^/]+\/[^/]+$/ },
  { path: /^workspaces\/([^/]+)\/fonts\/[^/]+\/[^/]+$/ },
  { path: /^workspaces\/([^/]+)\/imports\/.+$/, isPrivate: true },
]

export function mayUseFile(
  intent: 'read' | 'write',
  caller: Caller | undefined,
  path: string,
  documents: DocumentStore,
): boolean {
  const rule = RULES.find((one) => one.path.test(path))
  const wsId = rule?.path.exec(path)?.[1]
  const role = caller && wsId && roleIn(documents, wsId, caller.uid)
  if (!role) return false
  return intent === 'read' ? !rule?.isPrivate : mayEdit(role)
}
