import { initializeApp } from 'firebase/app'
import { getAuth, indexedDBLocalPersistence, initializeAuth } from 'firebase/auth'
import {
  getFirestore,
  initializeFirestore,
  persistentLocalCache,
  persistentMultipleTabManager,
} from 'firebase/firestore'
import { getFunctions } from 'firebase/functions'
import { getStorage } from 'firebase/storage'
import { config } from '../config.ts'
import { connectLocalServices } from './localServices.ts'
import { isNativeApp } from './nativeBridge.ts'
import { finishPendingWipe, wipeOfflineCache } from './offlineCache.ts'

/** The one handle of each hosted service, for the page's whole life. */

export const firebaseApp = initializeApp(config.firebase)

export const auth = isNativeApp()
  ? initializeAuth(firebaseApp, { persistence: indexedDBLocalPersistence })
  : getAuth(firebaseApp)

export const db = createDatabase()
export const functions = getFunctions(firebaseApp, 'europe-west1')
export const storage = getStorage(firebaseApp)

if (import.meta.env.VITE_SERVICES === 'local') connectLocalServices({ auth, db, functions, storage })

await finishPendingWipe(db)

function createDatabase() {
  try {
    return initializeFirestore(firebaseApp, {
      localCache: persistentLocalCache({ tabManager: persistentMultipleTabManager() }),
      experimentalForceLongPolling: true,
      ignoreUndefinedProperties: true,
    })
  } catch {
    return getFirestore(firebaseApp)
  }
}

export const clearOfflineData = ({ timeoutMs }: { timeoutMs?: number } = {}): Promise<void> =>
  wipeOfflineCache(db, timeoutMs)
