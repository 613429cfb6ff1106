/*
 * Reads and saves the keys of the phone's navigation bar, which are kept in the user's document.
 */
import { serverTimestamp, setDoc } from 'firebase/firestore'
import { normalizeUserDoc } from '../../../../shared/account/userDoc.ts'
import { userDoc } from '../../context/userDoc.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { MAX_PHONE_BAR_ITEMS } from '../../utils/maxPhoneBarItems.ts'

/** Null while loading, and until the user has chosen favourites for the phone's navigation bar. */
export function usePhoneBar(uid: string): string[] | null {
  const { item } = useLiveDocument(uid && `users/${uid}`, {
    label: '[phoneBar] listener',
    toItem: (stored) => normalizeUserDoc(stored).phoneBar,
  })
  return item ?? null
}

export async function savePhoneBar(uid: string, keys: string[]): Promise<void> {
  // Extra keys are dropped from the end, so the order of `keys` decides which ones stay.
  const phoneBar = keys.slice(0, MAX_PHONE_BAR_ITEMS)
  // Merging keeps the document's other fields, but an array is replaced as a whole.
  await waitForDelivery(setDoc(userDoc(uid), { phoneBar, updatedAt: serverTimestamp() }, { merge: true }))
}
