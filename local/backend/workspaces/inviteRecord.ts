/*
 * Describes a stored invitation and builds the writes that revoke it. Nothing is committed here:
 * the callers do that, so an invitation's status and its tokens can change in the same commit as a
 * role change.
 */
import { collectionPath } from '../../../shared/recordPath.ts'
import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { buildTokenRevocationWrites } from '../account/hashedTokens.ts'

export interface Invite {
  email: string
  role: WorkspaceRole
  status: 'pending' | 'accepted' | 'revoked'
  /** Uid of the member who sent the invitation last. */
  invitedBy: string
  /**
   * Set together with the status `accepted`, and used to recognise a link that is opened twice.
   */
  acceptedBy?: string
}

export const invitesPath = (wsId: string): string => collectionPath(`workspaces/${wsId}`, 'invites')

export const buildInviteRevocationWrites = (services: Services, path: string): Write[] => [
  mergeRecord(path, { status: 'revoked' }),
  ...buildTokenRevocationWrites(services, path),
]

/**
 * Goes by the last sender, so an invitation that another owner has sent again stays valid.
 */
export const buildMemberInviteRevocationWrites = (services: Services, wsId: string, uid: string): Write[] =>
  services.records
    .list<Invite>(invitesPath(wsId))
    .filter(({ invitedBy, status }) => invitedBy === uid && status === 'pending')
    .flatMap(({ id }) => buildInviteRevocationWrites(services, `${invitesPath(wsId)}/${id}`))
