/*
 * Lists, adds and deletes the operators' notes, which are shared in one collection. The list is
 * live, so adding and deleting return nothing to show.
 */
import { addDoc, collection, deleteDoc, doc, orderBy, query, serverTimestamp } from 'firebase/firestore'
import { type AdminNoteType, normalizeNote } from '../../../../shared/admin/notes.ts'
import { db } from '../../services/database.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'

const NOTES = 'adminInbox'

/**
 * Newest first. Firestore leaves out documents that lack the field it sorts by, so a note needs
 * `createdAt` to appear.
 */
export const useAdminNotes = () =>
  useLiveList(NOTES, () => query(collection(db, NOTES), orderBy('createdAt', 'desc')), {
    label: '[adminInbox] listener',
    toItem: normalizeNote,
  })

interface NewNote {
  type: AdminNoteType
  text: string
  author: { uid: string; email: string | null }
}

export async function addAdminNote({ type, text, author }: NewNote): Promise<void> {
  // A new note starts as open, and a missing e-mail address is stored as an empty string.
  const note = {
    type,
    text,
    status: 'open',
    createdBy: author.uid,
    createdByEmail: author.email ?? '',
    createdAt: serverTimestamp(),
  }
  await waitForDelivery(addDoc(collection(db, NOTES), note))
}

export async function deleteAdminNote(id: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(db, NOTES, id)))
}
