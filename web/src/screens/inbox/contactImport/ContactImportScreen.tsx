/*
 * Frames the import wizard with a header and a link back to the contacts, or shows a short
 * explanation instead if an import is impossible here. The wizard is keyed by workspace id, so
 * switching workspaces remounts it with fresh state.
 */
import { ArrowLeft } from 'lucide-react'
import { Link } from 'react-router'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { ImportWizard } from './ImportWizard.tsx'

export function ContactImportScreen() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  if (!current) return null

  // The first obstacle wins: without `brindlemail`, a member who cannot edit either still sees
  // 'import.noEmail'.
  const obstacle = (current.brindlemail !== true && 'import.noEmail') || (!canEdit && 'import.noEdit')
  return (
    <>
      <PageHeader
        help="import-contacts"
        title={t('import.title')}
        subtitle={t('import.subtitle')}
        actions={
          <Link className="bm-btn bm-btn-secondary bm-btn-small" to={`/w/${current.id}/contacts`}>
            <ArrowLeft size={18} aria-hidden /> {t('import.back')}
          </Link>
        }
      />
      {obstacle ? (
        <p className="bm-card">{t(obstacle)}</p>
      ) : (
        <ImportWizard key={current.id} wsId={current.id} zone={zoneOf(current)} />
      )}
    </>
  )
}
