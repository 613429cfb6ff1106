import { orderBy, query } from 'firebase/firestore'
import { type ApiKey, normalizeApiKey } from '../../../../shared/apps/apiKey.ts'
import type { ApiScope } from '../../../../shared/apps/apiScopes.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/** The workspace's keys, the newest first. Only its owner may read them: the empty id asks for none. */
export const useApiKeys = (wsId: string) =>
  useLiveQuery<ApiKey>(wsId, () => query(wsCollection(wsId, 'apiKeys'), orderBy('createdAt', 'desc')), {
    failure: '[apikeys] listener',
    toItem: normalizeApiKey,
  })

/** Whether a key has been revoked, wherever. The empty id names none. */
export const useIsKeyRevoked = (wsId: string, keyId = ''): boolean =>
  useLiveDocument(keyId && pathIn(`workspaces/${wsId}`, 'apiKeys', keyId), {
    failure: '[apikeys] key listener',
    toItem: (stored) => normalizeApiKey(stored, keyId).revokedAt !== undefined,
  }).item ?? false

/** Answers the key itself, this once. A second try with the same `attemptId` ends the key of the first. */
export const createApiKey = serverOperation<
  { wsId: string; name: string; scope: ApiScope; attemptId: string },
  { id: string; key: string }
>('createApiKey')

export const revokeApiKey = serverOperation<{ wsId: string; keyId: string }>('revokeApiKey')
