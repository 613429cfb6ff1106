import { initializeApp } from 'firebase/app'
import {
  browserLocalPersistence,
  browserSessionPersistence,
  indexedDBLocalPersistence,
  initializeAuth,
} from 'firebase/auth'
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
import { endTransactionsWithPage } from './pageChange.ts'

/** The one handle of each hosted service, for the page's whole life. */

// Before any of them listens for the end of the page.
endTransactionsWithPage()

export const firebaseApp = initializeApp(config.firebase)

/** Without the code of Google's pop-up, which would hold up the start: googleSignIn.ts brings it. */
export const auth = initializeAuth(firebaseApp, {
  persistence: isNativeApp()
    ? indexedDBLocalPersistence
    : [indexedDBLocalPersistence, browserLocalPersistence, browserSessionPersistence],
})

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
