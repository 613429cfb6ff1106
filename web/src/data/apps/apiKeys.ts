import { orderBy, query } from 'firebase/firestore'
import { type ApiKey, normalizeApiKey } from '../../../../shared/apps/apiKey.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/** Only owners may read API keys. */
export const useApiKeys = (wsId: string) =>
  useLiveList<ApiKey>(wsId, () => query(wsCollection(wsId, 'apiKeys'), orderBy('createdAt', 'desc')), {
    label: '[apikeys] listener',
    toItem: normalizeApiKey,
  })

export const useIsKeyRevoked = (wsId: string, keyId = ''): boolean =>
  useLiveDocument(keyId && recordPath(`workspaces/${wsId}`, 'apiKeys', keyId), {
    label: '[apikeys] key listener',
    toItem: (stored) => normalizeApiKey(stored, keyId).revokedAt !== undefined,
  }).item ?? false

export const createApiKey = serverOperation('createApiKey')
export const revokeApiKey = serverOperation('revokeApiKey')
