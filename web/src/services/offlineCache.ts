import { clearIndexedDbPersistence, type Firestore, terminate } from 'firebase/firestore'
import { readStorage, removeStorage } from '../utils/browserStorage.ts'
import { wait } from '../utils/wait.ts'
import { beginWipe, WIPE_PENDING } from './pendingWipe.ts'

const TIMEOUT_MS = 3000

async function clearCache(db: Firestore, isStarted: boolean): Promise<void> {
  try {
    if (isStarted) await terminate(db)
    await clearIndexedDbPersistence(db)
    removeStorage(WIPE_PENDING)
  } catch (error) {
    console.warn('[firebase] offline data not cleared', error)
  }
}

/**
 * Closes the database, so reload the page afterwards. Resolves after `timeoutMs` at the latest. If the cache is not
 * wiped by then, `finishPendingWipe` does it on the next page.
 */
export async function wipeOfflineCache(db: Firestore, timeoutMs = TIMEOUT_MS): Promise<void> {
  beginWipe()
  await Promise.race([clearCache(db, true), wait(timeoutMs)])
}

/** Finishes a wipe that an earlier page began. Must run before the page uses the database. */
export async function finishPendingWipe(db: Firestore): Promise<void> {
  if (readStorage(WIPE_PENDING)) await Promise.race([clearCache(db, false), wait(TIMEOUT_MS)])
}
