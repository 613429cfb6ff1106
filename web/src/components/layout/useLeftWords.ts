import { useEffect } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { hasUnsaved } from '../../services/unsaved.ts'

/** E-mails and pages that were left without a connection are saved as soon as there is one, whatever screen is open by then. */
export function useLeftWords(wsId: string): void {
  const uid = useAuth().user?.uid
  const { current, canEdit } = useWorkspace()

  useEffect(() => {
    if (!uid || !canEdit) return
    async function save() {
      if (!uid || !hasUnsaved(uid) || !navigator.onLine) return
      const { saveLeftWords } = await import('./saveLeftWords.ts')
      await saveLeftWords(uid, [{ ...current, id: wsId }])
    }
    const handleOnline = () => void save().catch(() => {})
    handleOnline()
    window.addEventListener('online', handleOnline)
    return () => window.removeEventListener('online', handleOnline)
  }, [wsId, uid, canEdit, current])
}
