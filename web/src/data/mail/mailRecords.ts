import { type CollectionReference, doc, serverTimestamp, setDoc } from 'firebase/firestore'
import { i18nError } from '../../i18n/errorText.ts'
import { putDocument } from '../../services/changeDocument.ts'
import { auth } from '../../services/firebase.ts'
import { isQueued, waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export const mailCollection = (wsId: string, name: 'campaigns' | 'mailTemplates'): CollectionReference =>
  wsCollection(wsId, name)

function buildRecord(fields: object) {
  const createdBy = auth.currentUser?.uid
  if (!createdBy) throw i18nError('error.sessionEnded', 'Not signed in')
  return { ...fields, createdBy, createdAt: serverTimestamp(), updatedAt: serverTimestamp() }
}

/** Resolves only once the server has the record. */
export const createMailRecord = async (records: CollectionReference, id: string, fields: object) =>
  putDocument(doc(records, id), buildRecord(fields))

/** Returns the record's id. Offline, the write is queued. */
export async function createQueuedMailRecord(records: CollectionReference, fields: object): Promise<string> {
  const record = doc(records)
  try {
    await waitForDelivery(setDoc(record, buildRecord(fields)))
  } catch (failure) {
    if (!isQueued(failure)) throw failure
  }
  return record.id
}
