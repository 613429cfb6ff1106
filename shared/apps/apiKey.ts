import { createDocumentNormalizer, parseDate, parseOption, parseText, parseTextOrEmpty } from '../stored.ts'
import { API_SCOPES, type ApiScope } from './apiScopes.ts'

export const KEY_NAME_MAX = 60

export const API_KEY_PREFIX = 'bm_live_'

/** Doesn't contain the key itself. */
export interface ApiKey {
  id: string
  name: string
  scope: ApiScope
  /** The first characters of the key. */
  prefix?: string
  createdAt?: Date
  lastUsedAt?: Date
  revokedAt?: Date
}

export const normalizeApiKey = createDocumentNormalizer<ApiKey>({
  name: parseTextOrEmpty,
  // Old keys have no scope. They may do everything, as with the scope `publish`.
  scope: (value) => parseOption(value, API_SCOPES) ?? 'publish',
  prefix: parseText,
  createdAt: parseDate,
  lastUsedAt: parseDate,
  revokedAt: parseDate,
})
