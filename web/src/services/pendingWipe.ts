import { removeStorage, storedKeys, writeStorage } from '../utils/browserStorage.ts'

/** Set while the records of a former user may still lie on the device. */
export const WIPE_PENDING = 'bm.wipePending'

/** Begins the names of notes on what the device has stored. They go with it. */
export const STORED = 'bm.stored.'

/** What the page does not get wiped any more goes when the database starts again. */
export function beginWipe(): void {
  writeStorage(WIPE_PENDING, '1')
  for (const key of storedKeys()) if (key.startsWith(STORED)) removeStorage(key)
}
