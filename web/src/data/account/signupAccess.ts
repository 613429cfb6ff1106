import { doc, onSnapshot } from 'firebase/firestore'
import { useEffect, useState } from 'react'
import type { SignupAccess } from '../../../../shared/account/accessGate.ts'
import { db } from '../../services/firebase.ts'

interface KnownAccess extends Partial<SignupAccess> {
  uid: string
}

/** Whether sign-up is open, and the user's own request to be let in; both live. */
export function useSignupAccess(uid: string | undefined): Partial<SignupAccess> & { loading: boolean } {
  const [known, setKnown] = useState<KnownAccess | null>(null)

  useEffect(() => {
    if (!uid) return
    const learn = (news: Partial<SignupAccess>) =>
      setKnown((earlier) => ({ ...(earlier?.uid === uid && earlier), uid, ...news }))

    const stopMode = onSnapshot(
      doc(db, 'config/signup'),
      (snapshot) => learn({ mode: snapshot.data()?.mode === 'open' ? 'open' : 'approval' }),
      (error) => {
        console.error('[access] sign-up mode listener', error)
        learn({ mode: 'approval' })
      },
    )
    const stopRequest = onSnapshot(
      doc(db, 'accessRequests', uid),
      (snapshot) => learn({ request: snapshot.data() ?? null }),
      (error) => {
        console.error('[access] request listener', error)
        learn({ request: null })
      },
    )
    return () => {
      stopMode()
      stopRequest()
    }
  }, [uid])

  const { mode, request } = known && known.uid === uid ? known : {}
  return { mode, request, loading: mode === undefined || request === undefined }
}
