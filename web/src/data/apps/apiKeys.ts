/*
 * Lists a workspace's API keys live, newest first, and creates or revokes them through server
 * operations.
 */
import { orderBy, query } from 'firebase/firestore'
import { type ApiKey, normalizeApiKey } from '../../../../shared/apps/apiKey.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/** Only owners may read API keys. */
export const useApiKeys = (wsId: string) =>
  useLiveList<ApiKey>(wsId, () => query(wsCollection(wsId, 'apiKeys'), orderBy('createdAt', 'desc')), {
    label: '[apikeys] listener',
    toItem: normalizeApiKey,
  })

/**
 * The list needs no reload after either operation, because its listener picks up changes to the
 * stored keys.
 */
export const createApiKey = serverOperation('createApiKey')
export const revokeApiKey = serverOperation('revokeApiKey')
