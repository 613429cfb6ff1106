/*
 * Lists what can be done to a workspace, its invites and its members, as types only: nothing here
 * checks an argument at run time.
 */
import type { InWorkspace } from '../arguments.ts'
import type { InvitedRole, WorkspaceRole } from './roles.ts'

export interface WorkspaceOperations {
  createWorkspace(argument: { name: string; timezone: string; locale: string }): InWorkspace
  /** `confirmName` must be the workspace's name, typed by the owner. */
  deleteWorkspace(argument: InWorkspace & { confirmName: string }): void

  /**
   * `InvitedRole` leaves out `owner`, a role that only `setMemberRole` accepts here.
   */
  inviteMember(argument: InWorkspace & { email: string; role: InvitedRole }): SentInvite
  resendInvite(argument: InWorkspace & { inviteId: string }): SentInvite
  revokeInvite(argument: InWorkspace & { inviteId: string }): void
  /**
   * The caller passes only the token and learns the workspace from the result.
   */
  acceptInvite(argument: { token: string }): InWorkspace
  setMemberRole(argument: InWorkspace & { uid: string; role: WorkspaceRole }): void
  removeMember(argument: InWorkspace & { uid: string }): void
}

interface SentInvite {
  token: string
  emailed: boolean
}
