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
import { delivered, isQueued, reached } from './delivered.ts'
import { firebaseApp } from './firebase.ts'
import { keepAnswersOverReload } from './keptAnswers.ts'
import { finishPendingWipe, wipeOfflineCache } from './offlineCache.ts'

/** The handles for records and files. Their library is large, and nobody needs it to sign in. */

export const db = createDatabase()
export const storage = getStorage(firebaseApp)

if (import.meta.env.VITE_SERVICES === 'local') {
  const { hostname, port } = window.location
  connectFirestoreEmulator(db, hostname, Number(port))
  // Files lie at another origin than the client, as in a hosted project.
  connectStorageEmulator(storage, '127.0.0.1', Number(port))
}

keepAnswersOverReload()

await finishPendingWipe(db)

function createDatabase() {
  try {
    return initializeFirestore(firebaseApp, {
      // Its tabs speak to each other through the browser's storage. Where that is full, each goes by the server alone.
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

/** Whether the server has all that was saved here, or gets it within a moment. */
export function isDelivered(): Promise<boolean> {
  return delivered(waitForPendingWrites(db)).then(
    () => true,
    (failure) => !isQueued(failure),
  )
}

/** Waits until the backend can go by all that was saved here, and fails without a connection. */
export const writesReached = (): Promise<void> => reached(waitForPendingWrites(db))

export const clearOfflineData = ({ timeoutMs }: { timeoutMs?: number } = {}): Promise<void> =>
  wipeOfflineCache(db, timeoutMs)
