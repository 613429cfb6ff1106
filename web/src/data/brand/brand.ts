import { doc } from 'firebase/firestore'
import { db } from '../../services/firebase.ts'
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { useLive } from '../../services/useLive.ts'

/** The look that pictures, e-mails and pages take from the workspace. */
export interface BrandKit {
  bg?: string
  accent?: string
  text?: string
  font?: string
  logoMediaId?: string
  palette?: { surface?: string; muted?: string; extras?: string[] }
}

/** How the business looks and speaks, and the agent that speaks for it. */
export interface BrandProfile {
  kit?: BrandKit
  managerName?: string
  managerAvatar?: string
  industry?: string
  language?: string
  description?: string
  voice?: string
  templateSeeded?: boolean
}

const EMPTY: BrandProfile = {}

export function useBrand(wsId: string | null | undefined) {
  const { answer } = useLive<BrandProfile>(wsId ?? '', (deliver) =>
    subscribeWithGrace(
      doc(db, 'workspaces', wsId as string, 'brand', 'profile'),
      (snapshot) => deliver(snapshot.data() ?? EMPTY),
      (error) => {
        console.error('[brand] listener', error)
        deliver(EMPTY)
      },
    ),
  )
  const profile = answer ?? EMPTY
  return { profile, kit: profile.kit ?? null, loading: !answer }
}
