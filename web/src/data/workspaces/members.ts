import { query, where } from 'firebase/firestore'
import { normalizeInvite, normalizeMember } from '../../../../shared/workspaces/members.ts'
import type { WorkspaceRole } from '../../../../shared/workspaces/roles.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { withRetry } from '../../services/withRetry.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/** The backend alone writes who belongs to a workspace and who is invited. */

export type { WorkspaceInvite, WorkspaceMember } from '../../../../shared/workspaces/members.ts'

export const useMembers = (wsId: string) =>
  useLiveQuery(wsId, () => wsCollection(wsId, 'members'), {
    failure: '[members] listener',
    toItem: normalizeMember,
    least: 2,
  })

export const usePendingInvites = (wsId: string) =>
  useLiveQuery(wsId, () => query(wsCollection(wsId, 'invites'), where('status', '==', 'pending')), {
    failure: '[invites] listener',
    toItem: normalizeInvite,
  })

interface SentInvite {
  token: string
  /** Whether the invited person has got a mail with the link. */
  emailed: boolean
}

/** A second try with the same `attemptId` sends no second mail. */
export const inviteMember = withRetry(
  serverOperation<{ wsId: string; email: string; role: WorkspaceRole; attemptId: string }, SentInvite>(
    'inviteMember',
  ),
)

export const resendInvite = serverOperation<{ wsId: string; inviteId: string }, SentInvite>('resendInvite')

export const revokeInvite = serverOperation<{ wsId: string; inviteId: string }>('revokeInvite')

export const acceptInvite = withRetry(serverOperation<{ token: string }, { wsId: string }>('acceptInvite'))

export const setMemberRole = withRetry(
  serverOperation<{ wsId: string; uid: string; role: WorkspaceRole }>('setMemberRole'),
)

export const removeMember = serverOperation<{ wsId: string; uid: string }>('removeMember')
