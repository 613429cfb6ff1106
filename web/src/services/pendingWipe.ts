import { writeStorage } from '../utils/browserStorage.ts'

/** Storage key: set while the records of a former user may still be on the device. */
export const WIPE_PENDING = 'bm.wipePending'

/** Marks the offline cache to be wiped. If this page doesn't wipe it, `finishPendingWipe` does on the next page. */
export function beginWipe(): void {
  writeStorage(WIPE_PENDING, '1')
}
