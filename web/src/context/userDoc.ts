import type { User } from 'firebase/auth'
import { doc, getDoc, getDocFromCache, serverTimestamp, updateDoc } from 'firebase/firestore'
import { atServer, createDocument } from '../services/changeDocument.ts'
import { db } from '../services/database.ts'

export const userDoc = (uid: string) => doc(db, 'users', uid)

/** Creates the document of somebody who has none; an existing one is never touched. */
export async function ensureUserDoc({ uid, email, displayName, photoURL }: User): Promise<void> {
  // One that this device has seen exists: without a connection nobody has to wait for the server to say so.
  const seen = await getDocFromCache(userDoc(uid)).catch(() => null)
  if (seen?.exists() || (await getDoc(userDoc(uid))).exists()) return
  // The backend may have put its person into a workspace meanwhile.
  await createDocument(userDoc(uid), {
    email: email ?? '',
    displayName: displayName ?? '',
    photoURL: photoURL ?? '',
    locale: 'en',
    createdAt: serverTimestamp(),
  })
}

/** The backend speaks to people in the language that stands here. */
export const saveLocale = (uid: string, locale: string): Promise<void> => updateDoc(userDoc(uid), { locale })

export async function saveDisplayName(uid: string, displayName: string): Promise<void> {
  const fields = { displayName, updatedAt: serverTimestamp() }
  await atServer(async (transaction) => void transaction.set(userDoc(uid), fields, { merge: true }))
}
