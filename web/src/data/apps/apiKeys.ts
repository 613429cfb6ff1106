import { orderBy, query } from 'firebase/firestore'
import { type ApiKey, normalizeApiKey } from '../../../../shared/apps/apiKey.ts'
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

export const createApiKey = serverOperation('createApiKey')
export const revokeApiKey = serverOperation('revokeApiKey')
