import { initializeApp } from 'firebase/app'
import {
  browserLocalPersistence,
  browserSessionPersistence,
  connectAuthEmulator,
  indexedDBLocalPersistence,
  initializeAuth,
} from 'firebase/auth'
import { connectFunctionsEmulator, getFunctions } from 'firebase/functions'
import { config } from '../config.ts'
import { isNativeApp } from './nativeBridge.ts'
import { endTransactionsWithPage } from './pageChange.ts'

/** The one handle of each hosted service, for the page's whole life. Those for records and files: database.ts. */

// Before any of them listens for the end of the page.
endTransactionsWithPage()

export const firebaseApp = initializeApp(config.firebase)

/** Without the code of Google's pop-up, which would hold up the start: googleSignIn.ts brings it. */
export const auth = initializeAuth(firebaseApp, {
  persistence: isNativeApp()
    ? indexedDBLocalPersistence
    : [indexedDBLocalPersistence, browserLocalPersistence, browserSessionPersistence],
})

export const functions = getFunctions(firebaseApp, 'europe-west1')

// The local services answer at the page's port: operations from another origin, as those of a hosted project do.
if (import.meta.env.VITE_SERVICES === 'local') {
  const { origin, port } = window.location
  connectAuthEmulator(auth, origin, { disableWarnings: true })
  connectFunctionsEmulator(functions, '127.0.0.1', Number(port))
}
