/*
 * Creates records for campaigns and templates alike, stamped with their author and the server's
 * time. The id is made on the device before the write, so it can be returned even while the write
 * is still queued.
 */
import { type CollectionReference, doc, serverTimestamp, setDoc } from 'firebase/firestore'
import { i18nError } from '../../i18n/errorText.ts'
import { auth } from '../../services/firebase.ts'
import { isQueued, waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export const mailCollection = (wsId: string, name: 'campaigns' | 'mailTemplates'): CollectionReference =>
  wsCollection(wsId, name)

/** Returns the record's id. Offline, the write is queued. */
export async function createMailRecord(records: CollectionReference, fields: object): Promise<string> {
  const createdBy = auth.currentUser?.uid
  // Throws before anything is written, so no record lacks its author.
  if (!createdBy) throw i18nError('error.sessionEnded', 'Not signed in')
  const record = doc(records)
  const origin = { createdBy, createdAt: serverTimestamp(), updatedAt: serverTimestamp() }
  try {
    // `origin` is spread last, so that `fields` can't replace the author or the times.
    await waitForDelivery(setDoc(record, { ...fields, ...origin }))
  } catch (failure) {
    // A queued write counts as done here; any other failure goes to the caller.
    if (!isQueued(failure)) throw failure
  }
  return record.id
}
