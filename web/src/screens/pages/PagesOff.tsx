import { NAV_ITEMS } from '../../components/layout/navItems.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { useT } from '../../i18n/useT.ts'

const { icon: PagesIcon } = NAV_ITEMS.pages

/** What a workspace sees that has no landing pages yet. */
export function PagesOff() {
  const { t } = useT()
  return <EmptyState icon={<PagesIcon size={20} />} title={t('pages.off.title')} text={t('pages.off.text')} />
}
