import { writeStorage } from '../utils/browserStorage.ts'

/** Set while the records of a former user may still lie on the device. */
export const WIPE_PENDING = 'bm.wipePending'

/** What the page does not get wiped any more goes when the database starts again. */
export function beginWipe(): void {
  writeStorage(WIPE_PENDING, '1')
}
