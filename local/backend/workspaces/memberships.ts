import { collectionIn } from '../../../shared/recordPath.ts'
import { mayEdit, type WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { fieldsWrite, mergeRecord, type Records, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { revokeKeysOf } from '../apps/agents/apiKeys.ts'
import { refuseWith } from '../call.ts'
import { unassignWrites } from '../inbox/unassigning.ts'
import { revokeInvitesOf } from './inviteRecord.ts'
import { REFUSALS } from './refusals.ts'

/** Who belongs to a workspace stands in two places that change together: its members, and each person's own list. */

interface Member {
  email: string
  role?: WorkspaceRole
}

const membersOf = (wsId: string) => collectionIn(`workspaces/${wsId}`, 'members')

export const workspaceIdsOf = (records: Records, uid: string): string[] =>
  records.get<{ workspaceIds?: string[] }>(`users/${uid}`)?.workspaceIds ?? []

/** Puts somebody into a workspace. */
export function joinWrites(services: Services, wsId: string, uid: string, role: WorkspaceRole): Write[] {
  const { accounts, records, clock } = services
  const { email = '', displayName = '', photoUrl: photoURL = '' } = accounts.get(uid) ?? {}
  const createdAt = new Date(clock.now())
  // The client could not write the person's document if it lost its connection while they signed up.
  const missing = records.get(`users/${uid}`) ? {} : { email, displayName, photoURL, locale: 'en', createdAt }
  const workspaceIds = [...new Set([...workspaceIdsOf(records, uid), wsId])]
  return [
    setRecord(`${membersOf(wsId)}/${uid}`, { email, role, createdAt }),
    mergeRecord(`users/${uid}`, { ...missing, workspaceIds }),
  ]
}

/** Takes somebody out of workspaces. */
export const leaveWrites = (services: Services, uid: string, wsIds: readonly string[]): Write[] => [
  ...wsIds.flatMap((wsId): Write[] => [
    ...handOverWrites(services, wsId, uid),
    ...unassignWrites(services, wsId, uid),
    { path: `${membersOf(wsId)}/${uid}`, delete: true },
  ]),
  ...(wsIds.length > 0 ? [unlistWrite(services.records, uid, wsIds)] : []),
]

/** `heir`: who becomes an owner in the same commit. */
export function roleWrites(
  services: Services,
  wsId: string,
  uid: string,
  role: WorkspaceRole,
  heir?: string,
): Write[] {
  return [
    ...(role === 'owner' ? [] : handOverWrites(services, wsId, uid, heir)),
    ...(mayEdit(role) ? [] : unassignWrites(services, wsId, uid)),
    // Whoever gets it as their own is no longer there to help.
    fieldsWrite(`${membersOf(wsId)}/${uid}`, role === 'owner' ? { role, support: undefined } : { role }),
  ]
}

/** Makes a member the one whose workspace it is. Whose it was stays as an editor. */
export function transferWrites(services: Services, wsId: string, uid: string): Write[] {
  const { records } = services
  const ownerUid = records.get<{ ownerUid?: string }>(`workspaces/${wsId}`)?.ownerUid
  const isFormer = ownersOf(records, wsId).some(({ id }) => id === ownerUid && id !== uid)
  return [
    ...(ownerUid && isFormer ? roleWrites(services, wsId, ownerUid, 'editor', uid) : []),
    ...roleWrites(services, wsId, uid, 'owner'),
    mergeRecord(`workspaces/${wsId}`, { ownerUid: uid }),
  ]
}

export function unlistWrite(records: Records, uid: string, wsIds: readonly string[]): Write {
  const workspaceIds = workspaceIdsOf(records, uid).filter((id) => !wsIds.includes(id))
  return mergeRecord(`users/${uid}`, { workspaceIds })
}

const ownersOf = (records: Records, wsId: string) =>
  records.list<Member>(membersOf(wsId)).filter(({ role }) => role === 'owner')

/** Whether a workspace would be left without an owner. */
export function isOnlyOwner(records: Records, wsId: string, uid: string): boolean {
  const owners = ownersOf(records, wsId)
  return owners.length === 1 && owners[0]?.id === uid
}

/** What has to change before an owner stops being one. Nobody else needs it, and the last owner can't stop. */
function handOverWrites(services: Services, wsId: string, uid: string, given?: string): Write[] {
  const { records } = services
  const owners = ownersOf(records, wsId)
  if (!owners.some(({ id }) => id === uid)) return []
  const heir = given ?? owners.find(({ id }) => id !== uid)?.id
  const workspace = records.get<{ name?: string; ownerUid?: string }>(`workspaces/${wsId}`)
  if (!heir) {
    const name = workspace?.name || 'Brindlemark'
    refuseWith({ records, caller: { uid } }, REFUSALS, 'lastOwner', { name })
  }
  return [
    ...revokeKeysOf(services, wsId, uid),
    ...revokeInvitesOf(services, wsId, uid),
    ...(workspace?.ownerUid === uid ? [mergeRecord(`workspaces/${wsId}`, { ownerUid: heir })] : []),
  ]
}
