/*
 * Lists, for each workspace operation, the reader that turns each raw argument into a checked
 * value. An invitation takes its role from another list than a member does: `owner` is refused for
 * `inviteMember` but accepted for `setMemberRole`. An id has to be a single path segment, so
 * `w1/posts/p1` is refused.
 */
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import { INVITED_ROLES, WORKSPACE_ROLES } from '../../../shared/workspaces/roles.ts'
import { type ArgumentReaders, readId, readOneOf, readText } from '../argumentReaders.ts'

export const workspaceArguments: ArgumentReaders<WorkspaceOperations> = {
  createWorkspace: {
    name: parseTextOrEmpty,
    timezone: readText(),
    locale: readText({ max: 5 }),
  },
  deleteWorkspace: { wsId: readId, confirmName: readText() },
  inviteMember: {
    wsId: readId,
    email: readText({ required: true, max: 320 }),
    role: readOneOf(INVITED_ROLES),
  },
  resendInvite: { wsId: readId, inviteId: readId },
  revokeInvite: { wsId: readId, inviteId: readId },
  acceptInvite: { token: readText({ required: true }) },
  setMemberRole: { wsId: readId, uid: readId, role: readOneOf(WORKSPACE_ROLES) },
  removeMember: { wsId: readId, uid: readId },
}
