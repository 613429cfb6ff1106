import { documentNormalizer, oneOf, plainTextOf, textOf, timeOf } from '../stored.ts'
import { API_SCOPES, type ApiScope } from './apiScopes.ts'

export const KEY_NAME_MAX = 60

/** How every key begins. */
export const API_KEY_PREFIX = 'bm_live_'

/** A key that another program works with. The key itself is in no record. */
export interface ApiKey {
  id: string
  name: string
  scope: ApiScope
  /** The beginning of the key, by which people know it again. */
  prefix?: string
  createdAt?: Date
  lastUsedAt?: Date
  revokedAt?: Date
}

export const normalizeApiKey = documentNormalizer<ApiKey>({
  name: plainTextOf,
  scope: (value) => oneOf(value, API_SCOPES) ?? 'publish',
  prefix: textOf,
  createdAt: timeOf,
  lastUsedAt: timeOf,
  revokedAt: timeOf,
})
