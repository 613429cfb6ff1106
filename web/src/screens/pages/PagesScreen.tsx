import { NAV_ITEMS } from '../../components/layout/navItems.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { PageLists } from './PageLists.tsx'

const { icon: PagesIcon } = NAV_ITEMS.pages

/** The workspace's landing pages, and the address that they lie at. */
export function PagesScreen() {
  const { t } = useT()
  const { current } = useWorkspace()
  if (current?.pages === true) return <PageLists key={current.id} workspace={current} />
  return (
    <>
      <PageHeader help="landing-pages" title={t('pages.title')} />
      <EmptyState icon={<PagesIcon size={20} />} title={t('pages.off.title')} text={t('pages.off.text')} />
    </>
  )
}
