import {
  addDoc,
  type CollectionReference,
  type DocumentReference,
  deleteField,
  FieldPath,
  serverTimestamp,
  setDoc,
  updateDoc,
} from 'firebase/firestore'
import type { FieldChange } from '../../../shared/merging.ts'
import { waitForDelivery } from './waitForDelivery.ts'

/**
 * Plain writes for forms and buttons. Offline, the database library sends them later, and the promise rejects with an
 * error that says so.
 */

/**
 * Writes only these fields, so that somebody else can change the others at the same time. Resolves when the server has
 * them.
 */
export const writeChanges = (record: DocumentReference, changes: readonly FieldChange[]): Promise<void> => {
  const fields = changes.flatMap(({ path, value }) => [
    new FieldPath(...path),
    value === undefined ? deleteField() : value,
  ])
  return updateDoc(record, 'updatedAt', serverTimestamp(), ...fields)
}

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
