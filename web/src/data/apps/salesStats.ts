import { doc, onSnapshot } from 'firebase/firestore'
import { db } from '../../services/firebase.ts'
import { useLive } from '../../services/useLive.ts'

/** What a campaign (`c_<id>`) or a page (`p_<id>`) has sold. The backend writes it. */
export interface SalesStat {
  sales?: number
  /** Currency code to amount in minor units. */
  revenue?: Record<string, number>
  bookings?: number
}

export function useSalesStat(
  wsId: string | null | undefined,
  key: string | null | undefined,
): SalesStat | null {
  const { answer } = useLive<SalesStat | null>(wsId && key ? `${wsId}|${key}` : '', (deliver) =>
    onSnapshot(
      doc(db, 'workspaces', wsId as string, 'salesStats', key as string),
      (snapshot) => deliver(snapshot.data() ?? null),
      (error) => {
        console.warn('[sales] stat', key, error)
        deliver(null)
      },
    ),
  )
  return answer ?? null
}
