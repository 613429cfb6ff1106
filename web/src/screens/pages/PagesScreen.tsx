/*
 * Shows the page lists if the current workspace has pages turned on, and otherwise a header with a
 * notice.
 */
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { PageLists } from './PageLists.tsx'
import { PagesUnavailable } from './PagesUnavailable.tsx'

export function PagesScreen() {
  const { t } = useT()
  const { current } = useWorkspace()
  // The key mounts the lists anew for another workspace, so an open picker doesn't carry over.
  if (current?.pages === true) return <PageLists key={current.id} workspace={current} />
  return (
    <>
      <PageHeader help="landing-pages" title={t('pages.title')} />
      <PagesUnavailable />
    </>
  )
}
