import type { WorkspaceRole } from '../../shared/workspaces/roles.ts'
import type { DocumentStore } from './store.ts'

/** Somebody's role in a workspace, if they are a member. A member without a stored role only looks. */
export function roleIn(store: DocumentStore, wsId: string, uid: string): WorkspaceRole | undefined {
  const member = store.get(`workspaces/${wsId}/members/${uid}`)
  return member && ((member.fields.role?.stringValue || 'viewer') as WorkspaceRole)
}
