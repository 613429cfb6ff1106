import { Ban } from 'lucide-react'
import { PRODUCT_SITE } from '../../config.ts'
import type { Workspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { OutboundLink } from '../ui/OutboundLink.tsx'

interface SuspendedBannerProps {
  workspace: Workspace
}

export function SuspendedBanner({ workspace }: SuspendedBannerProps) {
  const { t } = useT()
  if (workspace.suspended !== true) return null
  return (
    <div className="bm-banner bm-banner-danger" role="alert">
      <Ban size={18} aria-hidden />
      <span>{t('suspended.banner')}</span>
      <OutboundLink href={`${PRODUCT_SITE}/help/workspaces-and-members#suspended-workspaces`}>
        {t('suspended.learnMore')}
      </OutboundLink>
    </div>
  )
}
