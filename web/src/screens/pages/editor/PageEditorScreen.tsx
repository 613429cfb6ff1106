import { useParams } from 'react-router'
import { RecordMissing } from '../../../components/layout/RecordMissing.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { PagesUnavailable } from '../PagesUnavailable.tsx'
import { PageEditor } from './PageEditor.tsx'
import { usePageEdit } from './usePageEdit.ts'

export function PageEditorScreen() {
  const { pageId = '' } = useParams()
  const { current } = useWorkspace()
  if (!current) return <Loading />
  if (current.pages !== true) return <PagesUnavailable />
  return <PageLoader key={`${current.id}/${pageId}`} wsId={current.id} pageId={pageId} />
}

function PageLoader({ wsId, pageId }: { wsId: string; pageId: string }) {
  const { t } = useT()
  const writing = usePageEdit(wsId, pageId)
  const { isOpen, isGone, isUnsaved, loadErrorText, tryAgain } = writing
  if (!isOpen && !loadErrorText) return <Loading />
  if (!isOpen || (isGone && !isUnsaved)) {
    return (
      <RecordMissing
        reason={loadErrorText || t('pages.editor.notFound')}
        list={{ path: `/w/${wsId}/pages`, label: t('pages.editor.back') }}
        onRetry={loadErrorText && loadErrorText !== t('pages.editor.notFound') ? tryAgain : undefined}
      />
    )
  }
  return <PageEditor wsId={wsId} pageId={pageId} writing={writing} />
}
