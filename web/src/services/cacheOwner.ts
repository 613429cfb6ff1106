import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'

const KEY = 'bm.cacheOwner'

/** Session storage key for the records that a page had loaded when it was left. They are shown after a reload. */
export const KEPT_PAGE = 'bm.answers'

/** The id of the person whose records are in the offline cache. */
export const readCacheOwner = (): string | null => readStorage(KEY)

export function recordCacheOwner(uid: string | null): void {
  // Removed first, because writing fails if the storage is full. With the former owner still stored, every load would
  // wipe the cache and reload.
  removeStorage(KEY)
  if (uid) writeStorage(KEY, uid)
}

/** Whether the cache holds another person's records, and must be wiped. */
export function isForeignCache(uid: string | null, owner: string | null, wasSignedIn: boolean): boolean {
  return uid ? owner !== null && owner !== uid : wasSignedIn || owner !== null
}
