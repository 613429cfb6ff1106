import type { User } from 'firebase/auth'
import { doc, getDoc, getDocFromCache, serverTimestamp, setDoc, updateDoc } from 'firebase/firestore'
import { db } from '../services/database.ts'
import { mergeDocument } from '../services/writeDocument.ts'

export const userDoc = (uid: string) => doc(db, 'users', uid)

export async function ensureUserDoc({ uid, email, displayName, photoURL }: User): Promise<void> {
  // A cached document is enough, so that the app can open without a connection.
  const cached = await getDocFromCache(userDoc(uid)).catch(() => null)
  if (cached?.exists() || (await getDoc(userDoc(uid))).exists()) return
  const fields = {
    email: email ?? '',
    displayName: displayName ?? '',
    photoURL: photoURL ?? '',
    locale: 'en',
    createdAt: serverTimestamp(),
  }
  // Merges, because the backend may have created the document meanwhile.
  await setDoc(userDoc(uid), fields, { merge: true })
}

export const saveLocale = (uid: string, locale: string): Promise<void> => updateDoc(userDoc(uid), { locale })

export const saveDisplayName = (uid: string, displayName: string): Promise<void> =>
  mergeDocument(userDoc(uid), { displayName })
