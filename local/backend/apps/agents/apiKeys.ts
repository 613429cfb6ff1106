/*
 * Issues, revokes and checks the keys that let an outside app into one workspace. A key consists
 * of a token, whose subject is the path of a key record, and that record, which holds the scope,
 * the creator and any revocation time. Authentication goes from header to token to record, and a
 * missing or revoked record means no access. Revoking therefore just sets `revokedAt` and leaves
 * the token alone.
 */
import { API_KEY_PREFIX, normalizeApiKey } from '../../../../shared/apps/apiKey.ts'
import type { ApiScope } from '../../../../shared/apps/apiScopes.ts'
import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord, newId, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { findToken, issueToken } from '../../account/hashedTokens.ts'
import { type OperationsOf, requireOwner } from '../../call.ts'

/**
 * With the prefix `bm_live_`, which takes 8 characters, this shows 4 characters of the secret.
 */
const PREFIX_LENGTH = 12

/**
 * Limits writes for a busy key: after a use at 0 s, one at 59 s writes nothing and one at 60 s
 * does.
 */
const LAST_USED_INTERVAL_MS = 60_000

export const apiKeys = {
  createApiKey(call) {
    const { wsId, caller } = requireOwner(call)
    const { name, scope } = call.argument
    return issueApiKey(call, { wsId, uid: caller.uid, name, scope })
  },

  revokeApiKey(call) {
    const { workspace } = requireOwner(call)
    const path = recordPath(workspace, 'apiKeys', call.argument.keyId)
    const key = call.records.read('apiKeys', path)
    if (!key) throw new StatusError('NOT_FOUND', 'This key no longer exists.')
    // A repeated call succeeds without a write, so the first revocation time is kept.
    if (!key.revokedAt) call.records.merge(path, { revokedAt: new Date(call.clock.now()) })
  },
} satisfies Partial<OperationsOf<AppOperations>>

/**
 * Commit these writes when an owner leaves or gets another role. Otherwise the apps that use their keys would keep
 * access.
 */
export function buildKeyRevocationWrites({ records, clock }: Services, wsId: string, uid: string): Write[] {
  const path = collectionPath(`workspaces/${wsId}`, 'apiKeys')
  // The filter sees fields in their stored form, hence `stringValue` and `timestampValue`. Keys
  // already revoked are left out to keep their original time.
  return records
    .ids(path, (_, { createdBy, revokedAt }) => createdBy?.stringValue === uid && !revokedAt?.timestampValue)
    .map((id) => mergeRecord(`${path}/${id}`, { revokedAt: new Date(clock.now()) }))
}

interface NewApiKey {
  wsId: string
  uid: string
  name: string
  scope: ApiScope
}

/** Returns the key in full. Only its hash and its first characters are stored, so it can't be shown again. */
export function issueApiKey(services: Services, { wsId, uid, name, scope }: NewApiKey) {
  // The path must exist before the token, which carries it as its subject. `authenticateApiKey`
  // has no other way to find the record.
  const path = recordPath(`workspaces/${wsId}`, 'apiKeys', newId())
  const key = API_KEY_PREFIX + issueToken(services, 'apiKey', path)
  const createdAt = new Date(services.clock.now())
  services.records.set(path, {
    name,
    scope,
    prefix: key.slice(0, PREFIX_LENGTH),
    createdBy: uid,
    createdAt,
  })
  return { key }
}

export interface ApiKeyAccess {
  /** The path of the workspace record, such as `workspaces/w1`. */
  workspace: string
  scope: ApiScope
  /** The owner who created the key. */
  uid: string
}

export function authenticateApiKey(
  services: Services,
  authorization: string | undefined,
): ApiKeyAccess | undefined {
  const { records, clock } = services
  // The `i` flag lets `bearer` and the prefix be in any case, while the secret is captured as
  // sent. If nothing matches, the secret is an empty string.
  const [, secret = ''] = new RegExp(`^Bearer +${API_KEY_PREFIX}(\\w+)$`, 'i').exec(authorization ?? '') ?? []
  const path = findToken(services, 'apiKey', secret)?.subject
  const stored = path && records.get<{ createdBy?: string }>(path)
  if (!stored) return undefined
  const { scope, lastUsedAt, revokedAt } = normalizeApiKey(stored, idInPath(path))
  // This comes before the `lastUsedAt` write, so attempts with a revoked key leave no trace in its
  // record.
  if (revokedAt) return undefined
  const now = clock.now()
  if (!lastUsedAt || now - lastUsedAt.getTime() >= LAST_USED_INTERVAL_MS) {
    records.merge(path, { lastUsedAt: new Date(now) })
  }
  return { workspace: workspaceOf(path), scope, uid: stored.createdBy ?? '' }
}
