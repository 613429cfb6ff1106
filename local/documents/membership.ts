/*
 * Finds a user's role in a workspace through the member record: undefined without a record, and
 * `viewer` if the record names no role.
 */
import { recordPath } from '../../shared/recordPath.ts'
import type { WorkspaceRole } from '../../shared/workspaces/roles.ts'
import type { DocumentStore } from './store.ts'

export const memberPath = (wsId: string, uid: string) => recordPath(`workspaces/${wsId}`, 'members', uid)

export function roleIn(store: DocumentStore, wsId: string, uid: string): WorkspaceRole | undefined {
  const member = store.get(memberPath(wsId, uid))
  return member && ((member.fields.role?.stringValue || 'viewer') as WorkspaceRole)
}
