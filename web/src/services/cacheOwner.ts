import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'

/** Stores the uid of the user whose records are in Firestore's offline cache. */
const KEY = 'bm.cacheOwner'

export const readCacheOwner = (): string | null => readStorage(KEY)

export function recordCacheOwner(uid: string | null): void {
  // If the storage is full, writing fails. The former owner must be gone even then, or every page load would wipe the
  // cache and reload.
  removeStorage(KEY)
  if (uid) writeStorage(KEY, uid)
}

/**
 * Whether the cache must be wiped, because it belongs to somebody who isn't signed in now. `wasSignedIn`: somebody was
 * signed in since the page loaded. This detects a sign-out even if the browser could not store `owner`.
 */
export function isForeignCache(uid: string | null, owner: string | null, wasSignedIn: boolean): boolean {
  return uid ? owner !== null && owner !== uid : wasSignedIn || owner !== null
}
