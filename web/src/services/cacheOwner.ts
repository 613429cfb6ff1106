import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'

const KEY = 'bm.cacheOwner'

/** What a tab's page held when it went, until the next one begins with it. */
export const KEPT_PAGE = 'bm.answers'

/** Whose records the offline cache holds. */
export const readCacheOwner = (): string | null => readStorage(KEY)

export function recordCacheOwner(uid: string | null): void {
  // A full storage still lets go: the former owner must never stay, or every load would wipe and reload.
  removeStorage(KEY)
  if (uid) writeStorage(KEY, uid)
}

/** Whether the cache must be wiped before this person, or nobody, goes on. */
export function isForeignCache(uid: string | null, owner: string | null, wasSignedIn: boolean): boolean {
  return uid ? owner !== null && owner !== uid : wasSignedIn || owner !== null
}
