import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'

const KEY = 'bm.cacheOwner'

/** Session storage key of the records that `reloadCache.ts` shows after a reload. */
export const RELOAD_CACHE = 'bm.answers'

export const readCacheOwner = (): string | null => readStorage(KEY)

export function recordCacheOwner(uid: string | null): void {
  // Removed first, because writing fails if the storage is full. With the former owner still stored, every load would
  // wipe the cache and reload.
  removeStorage(KEY)
  if (uid) writeStorage(KEY, uid)
}

/**
 * Whether the cache holds the records of somebody who is not signed in now, and must be wiped. `wasSignedIn` helps if
 * the browser could not store `owner`.
 */
export function isForeignCache(uid: string | null, owner: string | null, wasSignedIn: boolean): boolean {
  return uid ? owner !== null && owner !== uid : wasSignedIn || owner !== null
}
