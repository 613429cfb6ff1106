/*
 * Opens one page as an autosaved record, with the user and the right to edit taken from the
 * contexts.
 */
import { useAutosavedRecord } from '../../../components/editing/useAutosavedRecord.ts'
import { pageRecords } from '../../../components/pages/merging/pageRecords.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'

const SAVE_AFTER_MS = 700

/**
 * `usePageEditor` takes `readLatest` and `setEdit` from this type, so it depends on what the
 * autosave hook returns.
 */
export type PageWriting = ReturnType<typeof usePageEdit>

export function usePageEdit(wsId: string, pageId: string) {
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  return useAutosavedRecord({
    records: pageRecords,
    wsId,
    uid,
    id: pageId,
    canEdit,
    saveAfterMs: SAVE_AFTER_MS,
  })
}
