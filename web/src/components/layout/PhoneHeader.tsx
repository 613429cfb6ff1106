/*
 * Renders the phone's header: a link to the dashboard, the theme switch, the news button and, for
 * those who may edit, the short New button.
 */
import { Link } from 'react-router'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { ThemeToggle } from '../ui/ThemeToggle.tsx'
import { NewButton } from './NewButton.tsx'
import { WhatsNewDialog } from './WhatsNewDialog.tsx'

interface PhoneHeaderProps {
  wsId: string
}

export function PhoneHeader({ wsId }: PhoneHeaderProps) {
  const { t } = useT()
  // `current` can be absent, and the app's name then stands in for the workspace's. The links use
  // `wsId` and do not depend on it.
  const { current, canEdit } = useWorkspace()
  return (
    <header className="bm-phone-header">
      <Link className="bm-logo" to={`/w/${wsId}/dashboard`}>
        <img src="/logo.svg" width={28} height={28} alt="" />
        <span>{current?.name ?? t('app.name')}</span>
      </Link>
      <ThemeToggle variant="switch" />
      <WhatsNewDialog compact />
      {canEdit && <NewButton wsId={wsId} isShort />}
    </header>
  )
}
