/*
 * Reads a workspace's members and open invitations as live lists, and names the server operations
 * that change them. Changes go through the server, and the lists then follow the collections.
 */
import { query, where } from 'firebase/firestore'
import { normalizeInvite, normalizeMember } from '../../../../shared/workspaces/members.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export type { WorkspaceInvite, WorkspaceMember } from '../../../../shared/workspaces/members.ts'

export const useMembers = (wsId: string) =>
  useLiveList(wsId, () => wsCollection(wsId, 'members'), {
    label: '[members] listener',
    toItem: normalizeMember,
  })

/**
 * The filter runs in the query, so an invite leaves the list as soon as its status is no longer
 * `pending`.
 */
export const usePendingInvites = (wsId: string) =>
  useLiveList(wsId, () => query(wsCollection(wsId, 'invites'), where('status', '==', 'pending')), {
    label: '[invites] listener',
    toItem: normalizeInvite,
  })

/**
 * The strings are the names of the operations on the server and must match them exactly.
 */
export const inviteMember = serverOperation('inviteMember')
export const resendInvite = serverOperation('resendInvite')
export const revokeInvite = serverOperation('revokeInvite')
export const acceptInvite = serverOperation('acceptInvite')
export const setMemberRole = serverOperation('setMemberRole')
export const removeMember = serverOperation('removeMember')
