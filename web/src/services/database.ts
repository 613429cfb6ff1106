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
import { firebaseApp } from './firebase.ts'
import { finishPendingWipe, wipeOfflineCache } from './offlineCache.ts'
import { requireDelivery } from './waitForDelivery.ts'

/**
 * The database library is large. Code that is needed for the first load must get this module with `import()`, not with
 * a static import.
 */

export const db = createDatabase()
export const storage = getStorage(firebaseApp)

if (import.meta.env.VITE_SERVICES === 'local') {
  const { hostname, port } = window.location
  connectFirestoreEmulator(db, hostname, Number(port))
  // `127.0.0.1` instead of `localhost` gives files their own origin, as in production.
  connectStorageEmulator(storage, '127.0.0.1', Number(port))
}

await finishPendingWipe(db)

function createDatabase() {
  try {
    return initializeFirestore(firebaseApp, {
      // The tabs synchronise a persistent cache through the local storage. If that is full, each tab caches in memory.
      localCache: hasSpareRoom()
        ? persistentLocalCache({ tabManager: persistentMultipleTabManager() })
        : memoryLocalCache(),
      // Some proxies and virus scanners hold back a streaming connection.
      experimentalForceLongPolling: true,
      ignoreUndefinedProperties: true,
    })
  } catch {
    // `initializeFirestore` may throw if the database has been initialised before.
    return getFirestore(firebaseApp)
  }
}

/** Waits until the server has all local writes. Fails without a connection. */
export const waitForWrites = (): Promise<void> => requireDelivery(waitForPendingWrites(db))

export const clearOfflineData = ({ timeoutMs }: { timeoutMs?: number } = {}): Promise<void> =>
  wipeOfflineCache(db, timeoutMs)
