import { WORKSPACE_ROLES, type WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { StatusError } from '../../status.ts'
import { type Call, givenId, givenText, type Operations, refusalText, requireOwner } from '../call.ts'
import { leaveWrites, roleWrites } from './memberships.ts'
import { REFUSALS } from './refusals.ts'

/** What an owner does with the people of a workspace. */
export const members: Operations = {
  setMemberRole(call) {
    const { wsId, uid } = requireNamedMember(call)
    const role = roleOf(call, WORKSPACE_ROLES)
    call.records.commit(roleWrites(call, wsId, uid, role))
  },

  removeMember(call) {
    const { wsId, uid } = requireNamedMember(call)
    call.records.commit(leaveWrites(call, uid, [wsId]))
  },
}

function requireNamedMember(call: Call): { wsId: string; uid: string } {
  const { wsId } = requireOwner(call)
  const uid = givenId(call, 'uid')
  if (!roleIn(call.documents, wsId, uid)) {
    throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'notMember'))
  }
  return { wsId, uid }
}

export function roleOf(call: Call, allowed: readonly WorkspaceRole[]): WorkspaceRole {
  const role = allowed.find((one) => one === givenText(call, 'role'))
  if (!role) throw new StatusError('INVALID_ARGUMENT', `The role must be one of ${allowed.join(', ')}.`)
  return role
}
