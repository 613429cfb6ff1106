import { doc } from 'firebase/firestore'
import { useAuth } from '../../context/AuthContext.tsx'
import { db } from '../../services/database.ts'
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { useLive } from '../../services/useLive.ts'

/** Whether the user is an operator. Undefined while loading, and false after an error. */
export function useIsAdmin(): boolean | undefined {
  const uid = useAuth().user?.uid ?? ''
  const { answer } = useLive<boolean | undefined>(uid, (deliver) =>
    subscribeWithGrace(
      doc(db, 'platformAdmins', uid),
      (snapshot) => deliver(snapshot.exists()),
      (error) => {
        console.warn('[admin] platformAdmins listener', error)
        deliver(false)
      },
    ),
  )
  return answer
}
