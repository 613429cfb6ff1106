import { collectionIn } from '../../../shared/recordPath.ts'
import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { dropTokenWrites } from '../account/oneTimeTokens.ts'

export interface Invite {
  email: string
  role: WorkspaceRole
  status: 'pending' | 'accepted' | 'revoked'
  /** Whoever made it or sent it last; missing in older ones. */
  invitedBy?: string
  acceptedBy?: string
  /** Of the client's try that has sent it. */
  attemptId?: string
  createdAt?: Date
}

export const invitesOf = (wsId: string): string => collectionIn(`workspaces/${wsId}`, 'invites')

export const revokeInviteWrites = (services: Services, path: string): Write[] => [
  mergeRecord(path, { status: 'revoked' }),
  ...dropTokenWrites(services, path),
]

/**
 * Ends the invitations that somebody has made or may have made: one to an address of their own would let them back in.
 */
export const revokeInvitesOf = (services: Services, wsId: string, uid: string): Write[] =>
  services.records
    .list<Invite>(invitesOf(wsId))
    .filter(({ invitedBy = uid, status }) => invitedBy === uid && status === 'pending')
    .flatMap(({ id }) => revokeInviteWrites(services, `${invitesOf(wsId)}/${id}`))
