import { onSnapshot, serverTimestamp, setDoc } from 'firebase/firestore'
import { userDoc } from '../../context/userDoc.ts'
import { useLive } from '../../services/useLive.ts'
import { MAX_FAVOURITES } from '../../utils/maxFavourites.ts'

/** The person's favourites for the phone's bar, in their order; null while they have none. */
export function usePhoneBar(uid: string): string[] | null {
  const { answer } = useLive<string[] | null>(uid, (deliver) =>
    onSnapshot(
      userDoc(uid),
      (snapshot) => {
        const stored = snapshot.data()?.phoneBar
        deliver(Array.isArray(stored) ? stored.filter((key) => typeof key === 'string') : null)
      },
      (error) => {
        console.error('[phoneBar] listener', error)
        deliver(null)
      },
    ),
  )
  return answer ?? null
}

export async function savePhoneBar(uid: string, keys: string[]): Promise<void> {
  const phoneBar = keys.slice(0, MAX_FAVOURITES)
  await setDoc(userDoc(uid), { phoneBar, updatedAt: serverTimestamp() }, { merge: true })
}
