import { serverTimestamp, updateDoc } from 'firebase/firestore'
import { type EmailPrefs, normalizeUserDoc } from '../../../../shared/account/userDoc.ts'
import { userDoc } from '../../context/userDoc.ts'
import { delivered } from '../../services/delivered.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

export { EMAIL_PREF_KEYS, type EmailPrefs } from '../../../../shared/account/userDoc.ts'

export function useEmailPrefs(uid: string): { prefs?: EmailPrefs; error?: Error } {
  const { item, isKnown, error } = useLiveDocument(uid && `users/${uid}`, {
    failure: '[emailPrefs] listener',
    toItem: (stored) => normalizeUserDoc(stored).emailPrefs,
  })
  return { prefs: isKnown ? item : undefined, error }
}

export async function saveEmailPrefs(uid: string, emailPrefs: EmailPrefs): Promise<void> {
  await delivered(updateDoc(userDoc(uid), { emailPrefs, updatedAt: serverTimestamp() }))
}
