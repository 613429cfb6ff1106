/*
 * Redirects the Firebase handles to emulators at the host and port that served the page. Auth
 * takes a whole origin, the others a host name and a numeric port. Call it before the handles are
 * used: Auth and Firestore refuse to switch afterwards.
 */
import { type Auth, connectAuthEmulator } from 'firebase/auth'
import { connectFirestoreEmulator, type Firestore } from 'firebase/firestore'
import { connectFunctionsEmulator, type Functions } from 'firebase/functions'
import { connectStorageEmulator, type FirebaseStorage } from 'firebase/storage'

interface Handles {
  auth: Auth
  db: Firestore
  functions: Functions
  storage: FirebaseStorage
}

/** Points every handle at the page's own address, where the local services answer. */
export function connectLocalServices({ auth, db, functions, storage }: Handles): void {
  const { origin, hostname, port } = window.location
  connectAuthEmulator(auth, origin, { disableWarnings: true })
  connectFirestoreEmulator(db, hostname, Number(port))
  connectFunctionsEmulator(functions, hostname, Number(port))
  connectStorageEmulator(storage, hostname, Number(port))
}
