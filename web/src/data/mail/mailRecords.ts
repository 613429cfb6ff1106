import { type CollectionReference, collection, doc, serverTimestamp, setDoc } from 'firebase/firestore'
import { i18nError } from '../../i18n/errorText.ts'
import { db, writesKept } from '../../services/database.ts'
import { delivered, isQueued } from '../../services/delivered.ts'
import { auth } from '../../services/firebase.ts'

export const mailRecords = (wsId: string, name: 'campaigns' | 'mailTemplates'): CollectionReference =>
  collection(db, 'workspaces', wsId, name)

/** Answers with the new record's id as soon as it lies on the device: it can be opened there and written on. */
export async function addMailRecord(records: CollectionReference, fields: object): Promise<string> {
  const createdBy = auth.currentUser?.uid
  if (!createdBy) throw i18nError('error.sessionEnded', 'Not signed in')
  const record = doc(records)
  const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
  try {
    await delivered(setDoc(record, { ...fields, createdBy, createdAt, updatedAt }))
  } catch (failure) {
    if (!isQueued(failure)) throw failure
    await writesKept()
  }
  return record.id
}
