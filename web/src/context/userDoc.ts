import type { User } from 'firebase/auth'
import { doc, getDoc, getDocFromCache, serverTimestamp, updateDoc } from 'firebase/firestore'
import { createDocument, runServerTransaction } from '../services/changeDocument.ts'
import { db } from '../services/database.ts'

export const userDoc = (uid: string) => doc(db, 'users', uid)

export async function ensureUserDoc({ uid, email, displayName, photoURL }: User): Promise<void> {
  // A cached document is enough, so that the app can open without a connection.
  const cached = await getDocFromCache(userDoc(uid)).catch(() => null)
  if (cached?.exists() || (await getDoc(userDoc(uid))).exists()) return
  // Does not overwrite: the backend may have created the document meanwhile.
  await createDocument(userDoc(uid), {
    email: email ?? '',
    displayName: displayName ?? '',
    photoURL: photoURL ?? '',
    locale: 'en',
    createdAt: serverTimestamp(),
  })
}

export const saveLocale = (uid: string, locale: string): Promise<void> => updateDoc(userDoc(uid), { locale })

export async function saveDisplayName(uid: string, displayName: string): Promise<void> {
  const fields = { displayName, updatedAt: serverTimestamp() }
  await runServerTransaction(
    async (transaction) => void transaction.set(userDoc(uid), fields, { merge: true }),
  )
}
