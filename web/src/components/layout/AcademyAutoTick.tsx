import { useEffect } from 'react'
import { useLocation } from 'react-router'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { tickLessons } from '../../data/account/academyTicks.ts'
import { WIPE_PENDING } from '../../services/pendingWipe.ts'
import { readStorage } from '../../utils/browserStorage.ts'
import { isOffline } from '../../utils/isOffline.ts'

/** By then a screen has what it shows. */
const SCREEN_FIRST_MS = 3000

/** Ticks off the academy's lessons whose step was taken in the current workspace. */
export function AcademyAutoTick() {
  const uid = useAuth().user?.uid
  const { current, canEdit } = useWorkspace()
  const wsId = canEdit ? current?.id : undefined
  const { pathname } = useLocation()

  // biome-ignore lint/correctness/useExhaustiveDependencies(pathname): what was done on one screen shows on the next.
  useEffect(() => {
    if (!uid || !wsId) return
    let timer: ReturnType<typeof setTimeout>
    const look = () => {
      if (isOffline()) return
      tickLessons(uid, wsId).catch((error) => {
        // Somebody has signed out, and the records are being wiped; or the workspace is gone.
        const isOver = readStorage(WIPE_PENDING) || error.code === 'permission-denied'
        if (!isOver) console.warn('[academy] lessons not ticked', error)
      })
    }
    const lookSoon = () => {
      clearTimeout(timer)
      if (document.visibilityState === 'visible') timer = setTimeout(look, SCREEN_FIRST_MS)
    }
    lookSoon()
    document.addEventListener('visibilitychange', lookSoon)
    return () => {
      clearTimeout(timer)
      document.removeEventListener('visibilitychange', lookSoon)
    }
  }, [uid, wsId, pathname])

  return null
}
