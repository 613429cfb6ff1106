/*
 * Lets an owner change a member's role or remove a member. Both operations first check the caller
 * and the target, and then commit all the writes from `memberships.ts` at once. Building those
 * writes throws for the last owner, so a refusal leaves everything unchanged.
 */
import type { InWorkspace } from '../../../shared/arguments.ts'
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import { roleIn } from '../../documents/membership.ts'
import { StatusError } from '../../status.ts'
import { type Call, type OperationsOf, refusalText, requireOwner } from '../call.ts'
import { buildLeaveWrites, buildRoleWrites } from './memberships.ts'
import { REFUSALS } from './refusals.ts'

export const members = {
  setMemberRole(call) {
    const { wsId, uid } = requireMemberByUid(call)
    call.records.commit(buildRoleWrites(call, wsId, uid, call.argument.role))
  },

  removeMember(call) {
    const { wsId, uid } = requireMemberByUid(call)
    call.records.commit(buildLeaveWrites(call, uid, [wsId]))
  },
} satisfies Partial<OperationsOf<WorkspaceOperations>>

/**
 * Ownership is checked first, so other callers don't learn from the answer who is a member.
 */
function requireMemberByUid(call: Call<InWorkspace & { uid: string }>): { wsId: string; uid: string } {
  const { wsId } = requireOwner(call)
  const { uid } = call.argument
  if (!roleIn(call.documents, wsId, uid)) {
    throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'notMember'))
  }
  return { wsId, uid }
}
