import { writeStorage } from '../utils/browserStorage.ts'
import { wipeUnsaved } from './unsaved.ts'

/** Set while the records of a former user may still lie on the device. */
export const WIPE_PENDING = 'bm.wipePending'

/** What can be wiped at once; the rest goes at the latest when the database starts again. */
export function beginWipe(): void {
  wipeUnsaved()
  writeStorage(WIPE_PENDING, '1')
}
