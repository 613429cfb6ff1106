import { pathIn } from '../../shared/recordPath.ts'
import type { WorkspaceRole } from '../../shared/workspaces/roles.ts'
import type { DocumentStore } from './store.ts'

/** The document that says what somebody may do in a workspace. */
export const memberPath = (wsId: string, uid: string) => pathIn(`workspaces/${wsId}`, 'members', uid)

/** Somebody's role in a workspace, if they are a member. A member without a stored role only looks. */
export function roleIn(store: DocumentStore, wsId: string, uid: string): WorkspaceRole | undefined {
  const member = store.get(memberPath(wsId, uid))
  return member && ((member.fields.role?.stringValue || 'viewer') as WorkspaceRole)
}
