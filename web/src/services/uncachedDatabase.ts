/*
 * Opens a second Firebase app that keeps its sign-in and its records in memory, and signs it in as
 * the current user of the main app. The first call opens it, and later calls get the same promise.
 */
import { initializeApp } from 'firebase/app'
import { connectAuthEmulator, initializeAuth, inMemoryPersistence, updateCurrentUser } from 'firebase/auth'
import {
  connectFirestoreEmulator,
  type Firestore,
  initializeFirestore,
  memoryLocalCache,
  memoryLruGarbageCollector,
} from 'firebase/firestore'
import { config } from '../config.ts'
import { auth } from './firebase.ts'

/**
 * Holds the promise rather than the database, so that calls made while it is still opening don't
 * open another.
 */
let opened: Promise<Firestore> | undefined

/**
 * A second database connection, without the persistent cache. Filling that cache would slow down the first load of
 * thousands of records.
 */
export const uncachedDatabase = (): Promise<Firestore> => {
  opened ??= open()
  return opened
}

async function open(): Promise<Firestore> {
  const app = initializeApp(config.firebase, 'passing')
  const uncachedAuth = initializeAuth(app, { persistence: inMemoryPersistence })
  const db = initializeFirestore(app, {
    localCache: memoryLocalCache({ garbageCollector: memoryLruGarbageCollector() }),
    experimentalForceLongPolling: true,
    ignoreUndefinedProperties: true,
  })
  if (import.meta.env.VITE_SERVICES === 'local') {
    const { origin, hostname, port } = window.location
    connectAuthEmulator(uncachedAuth, origin, { disableWarnings: true })
    connectFirestoreEmulator(db, hostname, Number(port))
  }
  // Has to finish before the database is handed out, or the first queries could run without a
  // user.
  await updateCurrentUser(uncachedAuth, auth.currentUser)
  return db
}
