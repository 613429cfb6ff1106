/*
 * Shows the e-mail settings of the current workspace, or redirects to its general settings if
 * `brindlemail` is not set.
 */
import { Navigate } from 'react-router'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { MailSenderSettings } from './MailSenderSettings.tsx'

export function EmailSettingsScreen() {
  const { t } = useT()
  const { current } = useWorkspace()
  if (!current) return null
  // `replace` keeps this address out of the history, so the back button doesn't lead into the
  // redirect again.
  if (!current.brindlemail) return <Navigate to={`/w/${current.id}/settings`} replace />
  // The key remounts the settings when the workspace changes, so unsaved input isn't carried over.
  return (
    <>
      <PageHeader
        help="email-campaigns"
        title={t('emailSettings.title')}
        subtitle={t('emailSettings.subtitle')}
      />
      <MailSenderSettings key={current.id} wsId={current.id} />
    </>
  )
}
