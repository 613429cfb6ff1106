import { useEffect } from 'react'
import { useLocation } from 'react-router'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { unsavedNames } from '../../services/unsaved.ts'

/**
 * Saves what the browser has kept of posts, e-mails and landing pages, such as after a crash or a lost connection. Looks
 * on each screen, because an editor may have been closed before it could save.
 */
export function useSaveKeptEdits(wsId: string): void {
  const uid = useAuth().user?.uid
  const { current, canEdit } = useWorkspace()
  const { pathname } = useLocation()
  const zone = zoneOf(current)
  const isReady = current?.id === wsId && canEdit
  // biome-ignore lint/correctness/useExhaustiveDependencies(pathname): a new path means a new screen.
  useEffect(() => {
    if (!uid || !isReady) return
    function save() {
      if (!uid || unsavedNames(uid).length === 0) return
      // Imported on demand, because the first load must not contain the editors.
      import('../editing/saveAllKeptEdits.ts')
        .then(({ saveAllKeptEdits }) => saveAllKeptEdits(uid, wsId, zone))
        .catch((failure) => console.warn('[editing] kept edits', failure))
    }
    save()
    window.addEventListener('online', save)
    return () => window.removeEventListener('online', save)
  }, [uid, wsId, zone, isReady, pathname])
}
