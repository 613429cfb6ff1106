import {
  addDoc,
  type CollectionReference,
  type DocumentReference,
  serverTimestamp,
  setDoc,
  updateDoc,
} from 'firebase/firestore'
import { waitForDelivery } from './waitForDelivery.ts'

/**
 * Plain writes for forms and buttons. Offline, the database library sends them later, and the promise rejects with an
 * error that says so.
 */

/** Changes the given fields. Fails if there is no such document. */
export const updateDocument = (record: DocumentReference, fields: object): Promise<void> =>
  waitForDelivery(updateDoc(record, { ...fields, updatedAt: serverTimestamp() }))

/** Creates the document if it is missing. In a map field, only the given entries are written. */
export const mergeDocument = (record: DocumentReference, fields: object): Promise<void> =>
  waitForDelivery(setDoc(record, { ...fields, updatedAt: serverTimestamp() }, { merge: true }))

export const addDocument = async (records: CollectionReference, fields: object): Promise<string> => {
  const times = { createdAt: serverTimestamp(), updatedAt: serverTimestamp() }
  return (await waitForDelivery(addDoc(records, { ...fields, ...times }))).id
}
