import { recordPath } from '../../shared/recordPath.ts'
import type { WorkspaceRole } from '../../shared/workspaces/roles.ts'
import type { DocumentStore } from './store.ts'

export const memberPath = (wsId: string, uid: string) => recordPath(`workspaces/${wsId}`, 'members', uid)

/** The person's role in a workspace, or undefined if they are no member. A member without a stored role is a viewer. */
export function roleIn(store: DocumentStore, wsId: string, uid: string): WorkspaceRole | undefined {
  const member = store.get(memberPath(wsId, uid))
  return member && ((member.fields.role?.stringValue || 'viewer') as WorkspaceRole)
}
