/*
 * Reads and saves the user's e-mail preferences, which are one field of the user's document.
 */
import { serverTimestamp, updateDoc } from 'firebase/firestore'
import { type EmailPrefs, normalizeUserDoc } from '../../../../shared/account/userDoc.ts'
import { userDoc } from '../../context/userDoc.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'

export { EMAIL_PREF_KEYS, type EmailPrefs } from '../../../../shared/account/userDoc.ts'

export const useEmailPrefs = (uid: string) =>
  useLiveDocument(uid && `users/${uid}`, {
    label: '[emailPrefs] listener',
    toItem: (stored) => normalizeUserDoc(stored).emailPrefs,
  })

export async function saveEmailPrefs(uid: string, emailPrefs: EmailPrefs): Promise<void> {
  // `updateDoc` replaces the whole `emailPrefs` map, so pass all preferences, not just the changed
  // ones. It fails if the user's document doesn't exist yet.
  await waitForDelivery(updateDoc(userDoc(uid), { emailPrefs, updatedAt: serverTimestamp() }))
}
