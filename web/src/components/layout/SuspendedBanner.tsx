/*
 * Warns that the workspace is suspended and links to the help about it.
 */
import { Ban } from 'lucide-react'
import type { Workspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { HelpLink } from '../ui/HelpLink.tsx'

interface SuspendedBannerProps {
  workspace: Workspace
}

export function SuspendedBanner({ workspace }: SuspendedBannerProps) {
  const { t } = useT()
  // Only the boolean `true` counts, so a missing field or a string shows no banner.
  if (workspace.suspended !== true) return null
  return (
    <div className="bm-banner bm-banner-danger" role="alert">
      <Ban size={18} aria-hidden />
      <span>{t('suspended.banner')}</span>
      <HelpLink topic="workspaces-and-members" section="suspended-workspaces">
        {t('suspended.learnMore')}
      </HelpLink>
    </div>
  )
}
