import { type CollectionReference, doc, serverTimestamp, setDoc } from 'firebase/firestore'
import { i18nError } from '../../i18n/errorText.ts'
import { putDocument } from '../../services/changeDocument.ts'
import { delivered, isQueued } from '../../services/delivered.ts'
import { auth } from '../../services/firebase.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export const mailRecords = (wsId: string, name: 'campaigns' | 'mailTemplates'): CollectionReference =>
  wsCollection(wsId, name)

function newRecord(fields: object) {
  const createdBy = auth.currentUser?.uid
  if (!createdBy) throw i18nError('error.sessionEnded', 'Not signed in')
  return { ...fields, createdBy, createdAt: serverTimestamp(), updatedAt: serverTimestamp() }
}

/** Makes a record of what somebody has written: their words may only be let go of once the server has them. */
export const createMailRecord = async (records: CollectionReference, id: string, fields: object) =>
  putDocument(doc(records, id), newRecord(fields))

/**
 * Begins a record with what others have too, such as a template, and answers with its id. Also one that waits for a
 * connection can be opened and written on: what is read here comes after what was written before.
 */
export async function beginMailRecord(records: CollectionReference, fields: object): Promise<string> {
  const record = doc(records)
  try {
    await delivered(setDoc(record, newRecord(fields)))
  } catch (failure) {
    if (!isQueued(failure)) throw failure
  }
  return record.id
}
