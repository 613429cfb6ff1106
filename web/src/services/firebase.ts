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
import { endTransactionsWithPage } from './endTransactionsWithPage.ts'
import { isNativeApp } from './nativeBridge.ts'

/** The database and the file storage are in `database.ts`, because the first load does not need them. */

// Runs first, so that its `pagehide` listener is called before those of the libraries. Otherwise, theirs could begin
// new IndexedDB transactions, which would block the next page in Safari.
endTransactionsWithPage()

export const firebaseApp = initializeApp(config.firebase)

/** Without `popupRedirectResolver`, which may load Google's scripts at the start. googleSignIn.ts passes it later. */
export const auth = initializeAuth(firebaseApp, {
  persistence: isNativeApp()
    ? indexedDBLocalPersistence
    : [indexedDBLocalPersistence, browserLocalPersistence, browserSessionPersistence],
})

export const functions = getFunctions(firebaseApp, 'europe-west1')

// The local services use the page's port. `127.0.0.1` instead of `localhost` gives operations their own origin, as in
// production.
if (import.meta.env.VITE_SERVICES === 'local') {
  const { origin, port } = window.location
  connectAuthEmulator(auth, origin, { disableWarnings: true })
  connectFunctionsEmulator(functions, '127.0.0.1', Number(port))
}
