/*
 * Decides what the editor's route shows: a loading state, a notice that pages are unavailable, the
 * editor, or a notice that the record couldn't be loaded. `PageLoader` holds the editing and
 * publishing hooks, so they run only once a workspace with pages is known.
 */
import { useParams } from 'react-router'
import { UnsavableText } from '../../../components/editing/UnsavableText.tsx'
import { RecordMissing } from '../../../components/layout/RecordMissing.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { PagesUnavailable } from '../PagesUnavailable.tsx'
import { PageEditor } from './PageEditor.tsx'
import { usePublishing } from './publishing/usePublishing.ts'
import { usePageEdit } from './usePageEdit.ts'

export function PageEditorScreen() {
  const { pageId = '' } = useParams()
  const { current } = useWorkspace()
  if (!current) return <Loading />
  if (current.pages !== true) return <PagesUnavailable />
  // The key remounts the loader for another page or workspace, so that no hook state is carried
  // from one page to the next.
  return <PageLoader key={`${current.id}/${pageId}`} wsId={current.id} pageId={pageId} />
}

function PageLoader({ wsId, pageId }: { wsId: string; pageId: string }) {
  const { t } = useT()
  const writing = usePageEdit(wsId, pageId)
  const publishing = usePublishing(wsId, pageId, writing)
  const { isOpen, record, loadErrorText, unsavableText } = writing
  if (isOpen && record)
    return <PageEditor wsId={wsId} page={record} writing={writing} publishing={publishing} />
  // During a deletion, a load error is expected, so it isn't shown as a missing record.
  if (!loadErrorText || publishing.isDeleting) return <Loading />
  // Trying again is offered for every load error except "not found", which is recognized by its
  // translated text.
  return (
    <>
      <RecordMissing
        reason={loadErrorText}
        list={{ path: `/w/${wsId}/pages`, label: t('pages.editor.back') }}
        onRetry={loadErrorText === t('pages.editor.notFound') ? undefined : writing.tryAgain}
      />
      <UnsavableText text={unsavableText} onDiscard={writing.discardUnsavableText} />
    </>
  )
}
