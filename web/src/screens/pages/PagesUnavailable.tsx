/*
 * Tells a workspace without pages why it sees none, in one of two wordings.
 */
import { NAV_ITEMS } from '../../components/layout/navItems.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { config } from '../../config.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'

const { icon: PagesIcon } = NAV_ITEMS.pages

export function PagesUnavailable() {
  const { t } = useT()
  // A handle that is still there is taken as the sign of earlier pages. Without a current
  // workspace, the "off" wording is used.
  const hadPages = Boolean(useWorkspace().current?.pagesHandle)
  return (
    <EmptyState
      icon={<PagesIcon size={20} />}
      title={t(hadPages ? 'pages.closed.title' : 'pages.off.title')}
      text={hadPages ? t('pages.closed.text', { email: config.supportEmail }) : t('pages.off.text')}
    />
  )
}
