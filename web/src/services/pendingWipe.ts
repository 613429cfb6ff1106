import { removeStorage, storedKeys, writeStorage } from '../utils/browserStorage.ts'

/** Storage key: set while the records of a former user may still be on the device. */
export const WIPE_PENDING = 'bm.wipePending'

/** Prefix of the storage keys that describe which records are on the device. They are wiped with the records. */
export const CACHE_INFO_PREFIX = 'bm.stored.'

/** Marks the offline cache to be wiped. If this page doesn't wipe it, `finishPendingWipe` does on the next page. */
export function beginWipe(): void {
  writeStorage(WIPE_PENDING, '1')
  for (const key of storedKeys()) if (key.startsWith(CACHE_INFO_PREFIX)) removeStorage(key)
}
