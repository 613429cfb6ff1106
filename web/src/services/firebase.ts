import { initializeApp } from 'firebase/app'
import { getAuth } from 'firebase/auth'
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

export const firebaseApp = initializeApp(config.firebase)
export const auth = getAuth(firebaseApp)
export const db = createDatabase()
export const functions = getFunctions(firebaseApp, 'europe-west1')
export const storage = getStorage(firebaseApp)

if (import.meta.env.VITE_SERVICES === 'local') connectLocalServices({ auth, db, functions, storage })

function createDatabase() {
  try {
    return initializeFirestore(firebaseApp, {
      localCache: persistentLocalCache({ tabManager: persistentMultipleTabManager() }),
      experimentalForceLongPolling: true,
    })
  } catch {
    return getFirestore(firebaseApp)
  }
}
