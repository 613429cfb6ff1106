import { useEffect } from 'react'
import { useLocation } from 'react-router'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { tickLessons } from '../../data/account/academyTicks.ts'
import { WIPE_PENDING } from '../../services/pendingWipe.ts'
import { readStorage } from '../../utils/browserStorage.ts'
import { isOffline } from '../../utils/isOffline.ts'

/** Waits, so that the screen can load its own data first. */
const DELAY_MS = 3000

/** Ticks off an academy lesson, such as "Your first post", once its task has been done in the workspace. */
export function AcademyAutoTick() {
  const uid = useAuth().user?.uid
  const { current, canEdit } = useWorkspace()
  const wsId = canEdit ? current?.id : undefined
  const { pathname } = useLocation()

  // biome-ignore lint/correctness/useExhaustiveDependencies(pathname): checks again on each new screen.
  useEffect(() => {
    if (!uid || !wsId) return
    let timer: ReturnType<typeof setTimeout>
    const tick = () => {
      if (isOffline()) return
      tickLessons(uid, wsId).catch((error) => {
        // Expected while the person signs out, and once they can no longer read the workspace.
        const isExpected = readStorage(WIPE_PENDING) || error.code === 'permission-denied'
        if (!isExpected) console.warn('[academy] lessons not ticked', error)
      })
    }
    const tickSoon = () => {
      clearTimeout(timer)
      if (document.visibilityState === 'visible') timer = setTimeout(tick, DELAY_MS)
    }
    tickSoon()
    document.addEventListener('visibilitychange', tickSoon)
    return () => {
      clearTimeout(timer)
      document.removeEventListener('visibilitychange', tickSoon)
    }
  }, [uid, wsId, pathname])

  return null
}
