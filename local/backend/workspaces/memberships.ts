import { collectionPath } from '../../../shared/recordPath.ts'
import { mayEdit, type WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { mergeRecord, patchFields, type Records, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { buildKeyRevocationWrites } from '../apps/agents/apiKeys.ts'
import { refuseWith } from '../call.ts'
import { buildUnassignWrites } from '../inbox/unassignJob.ts'
import { buildMemberInviteRevocationWrites } from './inviteRecord.ts'
import { REFUSALS } from './refusals.ts'

interface Member {
  email: string
  role?: WorkspaceRole
}

const membersOf = (wsId: string) => collectionPath(`workspaces/${wsId}`, 'members')

export const readWorkspaceIds = (records: Records, uid: string): string[] =>
  records.get<{ workspaceIds?: string[] }>(`users/${uid}`)?.workspaceIds ?? []

/**
 * A membership is stored in two places, which must change together: the workspace's `members`, and the user's
 * `workspaceIds`.
 */
export function buildJoinWrites(services: Services, wsId: string, uid: string, role: WorkspaceRole): Write[] {
  const { accounts, records, clock } = services
  const { email = '', displayName = '', photoUrl: photoURL = '' } = accounts.get(uid) ?? {}
  const createdAt = new Date(clock.now())
  // The client creates the user's record after the sign-up, and may not have done so yet.
  const newUserFields = records.get(`users/${uid}`)
    ? {}
    : { email, displayName, photoURL, locale: 'en', createdAt }
  const workspaceIds = [...new Set([...readWorkspaceIds(records, uid), wsId])]
  return [
    setRecord(`${membersOf(wsId)}/${uid}`, { email, role, createdAt }),
    mergeRecord(`users/${uid}`, { ...newUserFields, workspaceIds }),
  ]
}

export const buildLeaveWrites = (services: Services, uid: string, wsIds: readonly string[]): Write[] => [
  ...wsIds.flatMap((wsId): Write[] => [
    ...buildOwnerLossWrites(services, wsId, uid),
    ...buildUnassignWrites(services, wsId, uid),
    { path: `${membersOf(wsId)}/${uid}`, delete: true },
  ]),
  ...(wsIds.length > 0 ? [buildWorkspaceIdsWrite(services.records, uid, wsIds)] : []),
]

/** `heir` is a member who becomes an owner in the same commit, so that even the last owner can be replaced. */
export function buildRoleWrites(
  services: Services,
  wsId: string,
  uid: string,
  role: WorkspaceRole,
  heir?: string,
): Write[] {
  return [
    ...(role === 'owner' ? [] : buildOwnerLossWrites(services, wsId, uid, heir)),
    ...(mayEdit(role) ? [] : buildUnassignWrites(services, wsId, uid)),
    // `support` marks an operator who joined only to give support. As an owner, they count as an ordinary member.
    patchFields(`${membersOf(wsId)}/${uid}`, role === 'owner' ? { role, support: undefined } : { role }),
  ]
}

/** Makes a member the workspace's main owner (`ownerUid`). The former main owner becomes an editor. */
export function buildTransferWrites(services: Services, wsId: string, uid: string): Write[] {
  const { records } = services
  const ownerUid = records.get<{ ownerUid?: string }>(`workspaces/${wsId}`)?.ownerUid
  const hasFormerOwner = listOwners(records, wsId).some(({ id }) => id === ownerUid && id !== uid)
  return [
    ...(ownerUid && hasFormerOwner ? buildRoleWrites(services, wsId, ownerUid, 'editor', uid) : []),
    ...buildRoleWrites(services, wsId, uid, 'owner'),
    mergeRecord(`workspaces/${wsId}`, { ownerUid: uid }),
  ]
}

export function buildWorkspaceIdsWrite(records: Records, uid: string, wsIds: readonly string[]): Write {
  const workspaceIds = readWorkspaceIds(records, uid).filter((id) => !wsIds.includes(id))
  return mergeRecord(`users/${uid}`, { workspaceIds })
}

const listOwners = (records: Records, wsId: string) =>
  records.list<Member>(membersOf(wsId)).filter(({ role }) => role === 'owner')

export function isOnlyOwner(records: Records, wsId: string, uid: string): boolean {
  const owners = listOwners(records, wsId)
  return owners.length === 1 && owners[0]?.id === uid
}

/**
 * Revokes the API keys and invitations of an owner who leaves or gets another role. If they were the main owner
 * (`ownerUid`), another owner takes their place. Returns no writes if the member is not an owner. Throws for the last
 * owner, unless `chosenHeir` is given.
 */
function buildOwnerLossWrites(services: Services, wsId: string, uid: string, chosenHeir?: string): Write[] {
  const { records } = services
  const owners = listOwners(records, wsId)
  if (!owners.some(({ id }) => id === uid)) return []
  const heir = chosenHeir ?? owners.find(({ id }) => id !== uid)?.id
  const workspace = records.get<{ name?: string; ownerUid?: string }>(`workspaces/${wsId}`)
  if (!heir) {
    const name = workspace?.name || 'Brindlemark'
    refuseWith({ records, caller: { uid } }, REFUSALS, 'lastOwner', { name })
  }
  return [
    ...buildKeyRevocationWrites(services, wsId, uid),
    ...buildMemberInviteRevocationWrites(services, wsId, uid),
    ...(workspace?.ownerUid === uid ? [mergeRecord(`workspaces/${wsId}`, { ownerUid: heir })] : []),
  ]
}
