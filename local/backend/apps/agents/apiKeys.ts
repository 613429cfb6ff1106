import { API_KEY_PREFIX, normalizeApiKey } from '../../../../shared/apps/apiKey.ts'
import type { ApiScope } from '../../../../shared/apps/apiScopes.ts'
import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { collectionIn, pathIn } from '../../../../shared/recordPath.ts'
import { mergeRecord, newId, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { findToken, issueToken } from '../../account/oneTimeTokens.ts'
import { type OperationsOf, requireOwner } from '../../call.ts'

/** Enough to know a key again, and far too little to guess the rest. */
const SHOWN_CHARACTERS = 12

/** The list tells the minute. */
const USE_NOTED_EVERY_MS = 60_000

/** The keys that other programs work with. */
export const apiKeys = {
  createApiKey(call) {
    const { wsId, caller } = requireOwner(call)
    const { name, attemptId, scope } = call.argument
    return newApiKey(call, { wsId, id: attemptId, uid: caller.uid, name, scope })
  },

  revokeApiKey(call) {
    const { workspace } = requireOwner(call)
    const path = pathIn(workspace, 'apiKeys', call.argument.keyId)
    const key = call.records.read('apiKeys', path)
    if (!key) throw new StatusError('NOT_FOUND', 'This key no longer exists.')
    if (!key.revokedAt) call.records.merge(path, { revokedAt: new Date(call.clock.now()) })
  },
} satisfies Partial<OperationsOf<AppOperations>>

/** Ends the keys that somebody has made, since their programs would work on without them. */
export function revokeKeysOf({ records, clock }: Services, wsId: string, uid: string): Write[] {
  const path = collectionIn(`workspaces/${wsId}`, 'apiKeys')
  return records
    .ids(path, (_, { createdBy, revokedAt }) => createdBy?.stringValue === uid && !revokedAt?.timestampValue)
    .map((id) => mergeRecord(`${path}/${id}`, { revokedAt: new Date(clock.now()) }))
}

interface WantedKey {
  wsId: string
  /** Of its record. One that is there already gets this key in place of its own. */
  id?: string
  /** Who lets the program in. */
  uid: string
  name: string
  scope: ApiScope
}

/** Gives the key itself too, which is nowhere to be read again. */
export function newApiKey(services: Services, { wsId, id = newId(), uid, name, scope }: WantedKey) {
  const path = pathIn(`workspaces/${wsId}`, 'apiKeys', id)
  const key = API_KEY_PREFIX + issueToken(services, 'apiKey', path)
  const createdAt = new Date(services.clock.now())
  services.records.set(path, {
    name,
    scope,
    prefix: key.slice(0, SHOWN_CHARACTERS),
    createdBy: uid,
    createdAt,
  })
  return { id, key }
}

/** A program at work, and what it may do where. */
export interface KeyHolder {
  /** The path of its record. */
  workspace: string
  scope: ApiScope
  /** Who let it in. */
  uid: string
}

/** Whose key a request bears, if it still works. */
export function keyHolderOf(services: Services, authorization: string | undefined): KeyHolder | undefined {
  const { records, clock } = services
  const [, secret = ''] = new RegExp(`^Bearer +${API_KEY_PREFIX}(\\w+)$`, 'i').exec(authorization ?? '') ?? []
  const path = findToken(services, 'apiKey', secret)?.subject
  const stored = path && records.get<{ createdBy?: string }>(path)
  if (!stored) return undefined
  const { scope, lastUsedAt, revokedAt } = normalizeApiKey(stored, idInPath(path))
  if (revokedAt) return undefined
  const now = clock.now()
  if (!lastUsedAt || now - lastUsedAt.getTime() >= USE_NOTED_EVERY_MS) {
    records.merge(path, { lastUsedAt: new Date(now) })
  }
  return { workspace: workspaceOf(path), scope, uid: stored.createdBy ?? '' }
}
