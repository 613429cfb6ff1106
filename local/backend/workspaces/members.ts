import type { InWorkspace } from '../../../shared/arguments.ts'
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import { roleIn } from '../../documents/membership.ts'
import { StatusError } from '../../status.ts'
import { type Call, type OperationsOf, refusalText, requireOwner } from '../call.ts'
import { leaveWrites, roleWrites } from './memberships.ts'
import { REFUSALS } from './refusals.ts'

export const members = {
  setMemberRole(call) {
    const { wsId, uid } = requireNamedMember(call)
    call.records.commit(roleWrites(call, wsId, uid, call.argument.role))
  },

  removeMember(call) {
    const { wsId, uid } = requireNamedMember(call)
    call.records.commit(leaveWrites(call, uid, [wsId]))
  },
} satisfies Partial<OperationsOf<WorkspaceOperations>>

function requireNamedMember(call: Call<InWorkspace & { uid: string }>): { wsId: string; uid: string } {
  const { wsId } = requireOwner(call)
  const { uid } = call.argument
  if (!roleIn(call.documents, wsId, uid)) {
    throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'notMember'))
  }
  return { wsId, uid }
}
