import { useEffect } from 'react'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'

/** Saves what the browser has kept of posts, e-mails and landing pages, such as after a crash or a lost connection. */
export function useSaveKeptEdits(wsId: string): void {
  const uid = useAuth().user?.uid
  const { current, canEdit } = useWorkspace()
  const zone = zoneOf(current)
  const isReady = current?.id === wsId && canEdit
  useEffect(() => {
    if (!uid || !isReady) return
    // Imported on demand, because the first load must not contain the editors.
    const save = () =>
      import('../editing/saveAllKeptEdits.ts')
        .then(({ saveAllKeptEdits }) => saveAllKeptEdits(uid, wsId, zone))
        .catch((failure) => console.warn('[editing] kept edits', failure))
    void save()
    window.addEventListener('online', save)
    return () => window.removeEventListener('online', save)
  }, [uid, wsId, zone, isReady])
}
