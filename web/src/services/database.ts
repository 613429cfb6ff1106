import {
  connectFirestoreEmulator,
  getFirestore,
  initializeFirestore,
  memoryLocalCache,
  persistentLocalCache,
  persistentMultipleTabManager,
  waitForPendingWrites,
} from 'firebase/firestore'
import { connectStorageEmulator, getStorage } from 'firebase/storage'
import { hasSpareRoom } from '../utils/browserStorage.ts'
import { delivered, isQueued, requireDelivery } from './delivered.ts'
import { firebaseApp } from './firebase.ts'
import { keepAnswersOverReload } from './keptAnswers.ts'
import { finishPendingWipe, wipeOfflineCache } from './offlineCache.ts'

/**
 * The handles for records and files. Loaded on demand, because their library is large and the sign-in page does not
 * need it.
 */

export const db = createDatabase()
export const storage = getStorage(firebaseApp)

if (import.meta.env.VITE_SERVICES === 'local') {
  const { hostname, port } = window.location
  connectFirestoreEmulator(db, hostname, Number(port))
  // Files have another origin than the client, as in a hosted project.
  connectStorageEmulator(storage, '127.0.0.1', Number(port))
}

keepAnswersOverReload()

await finishPendingWipe(db)

function createDatabase() {
  try {
    return initializeFirestore(firebaseApp, {
      // With a persistent cache, the tabs synchronise through the local storage. If that is full, each tab uses its
      // memory.
      localCache: hasSpareRoom()
        ? persistentLocalCache({ tabManager: persistentMultipleTabManager() })
        : memoryLocalCache(),
      experimentalForceLongPolling: true,
      ignoreUndefinedProperties: true,
    })
  } catch {
    return getFirestore(firebaseApp)
  }
}

/** Whether the server has all local writes, or gets them within a few seconds. */
export function isDelivered(): Promise<boolean> {
  return delivered(waitForPendingWrites(db)).then(
    () => true,
    (failure) => !isQueued(failure),
  )
}

/** Waits until the server has all local writes. Fails without a connection. */
export const waitForWrites = (): Promise<void> => requireDelivery(waitForPendingWrites(db))

export const clearOfflineData = ({ timeoutMs }: { timeoutMs?: number } = {}): Promise<void> =>
  wipeOfflineCache(db, timeoutMs)
