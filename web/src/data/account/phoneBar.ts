import { serverTimestamp, setDoc } from 'firebase/firestore'
import { normalizeUserDoc } from '../../../../shared/account/userDoc.ts'
import { userDoc } from '../../context/userDoc.ts'
import { delivered } from '../../services/delivered.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { MAX_FAVOURITES } from '../../utils/maxFavourites.ts'

/** The user's favourites for the phone's navigation bar, in order. Null until they choose some. */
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
