import { serverTimestamp, setDoc } from 'firebase/firestore'
import { normalizeUserDoc } from '../../../../shared/account/userDoc.ts'
import { userDoc } from '../../context/userDoc.ts'
import { delivered } from '../../services/delivered.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { MAX_FAVOURITES } from '../../utils/maxFavourites.ts'

/** The person's favourites for the phone's bar, in their order; null while they have none. */
export function usePhoneBar(uid: string): string[] | null {
  const { item } = useLiveDocument(uid && `users/${uid}`, {
    failure: '[phoneBar] listener',
    toItem: (stored) => normalizeUserDoc(stored).phoneBar,
  })
  return item ?? null
}

export async function savePhoneBar(uid: string, keys: string[]): Promise<void> {
  const phoneBar = keys.slice(0, MAX_FAVOURITES)
  await delivered(setDoc(userDoc(uid), { phoneBar, updatedAt: serverTimestamp() }, { merge: true }))
}
