import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { SHARED_PAGES } from '../../../components/pages/merging/sharedPages.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'

const SAVE_AFTER_MS = 700

export type PageWriting = ReturnType<typeof usePageEdit>

export function usePageEdit(wsId: string, pageId: string) {
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  return useSharedEdit({
    records: SHARED_PAGES,
    wsId,
    uid,
    id: pageId,
    canEdit,
    saveAfterMs: SAVE_AFTER_MS,
  })
}
