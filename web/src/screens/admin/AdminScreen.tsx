/*
 * Shows the admin area to platform admins and a closed notice to everyone else. The result of
 * `useIsAdmin` picks one of three views: the desk for true, a loading state for undefined, and a
 * notice with a claim button for false. Inside the desk, the `tab` route parameter is looked up in
 * `ADMIN_TABS`, which supplies both the links and the component to render, so the URL holds the
 * selected tab.
 */
import '../../i18n/adminTexts.ts'
import { ArrowLeft, ShieldCheck } from 'lucide-react'
import { Link, useParams } from 'react-router'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { SectionTabs } from '../../components/ui/SectionTabs.tsx'
import { useIsAdmin } from '../../data/admin/platformAdmins.ts'
import { useT } from '../../i18n/useT.ts'
import { AdminClaimButton } from './AdminClaimButton.tsx'
import { ADMIN_TABS } from './adminTabs.ts'
import './AdminScreen.css'

export function AdminScreen() {
  const { t } = useT()
  const isAdmin = useIsAdmin()
  return (
    <main className="bm-admin">
      <Link className="bm-btn bm-btn-ghost bm-btn-small" to="/">
        <ArrowLeft size={16} aria-hidden />
        {t('admin.back')}
      </Link>
      <PageHeader title={t('admin.title')} subtitle={t('admin.subtitle')} />
      {isAdmin && <Desk />}
      {isAdmin === undefined && <LoadingOrError list={{ loading: true, error: null }} />}
      {isAdmin === false && (
        <div className="bm-admin-closed">
          <EmptyState
            icon={<ShieldCheck size={24} />}
            title={t('admin.noAccessTitle')}
            text={t('admin.noAccessText')}
            action={<AdminClaimButton />}
          />
        </div>
      )}
    </main>
  )
}

function Desk() {
  const { t } = useT()
  const { tab = 'overview' } = useParams()
  // An id that isn't in `ADMIN_TABS` gives undefined here. The links then still show, none of them
  // marked as current, with no content below.
  const current = ADMIN_TABS.find(({ id }) => id === tab)
  return (
    <>
      <SectionTabs
        label={t('admin.title')}
        sections={ADMIN_TABS.map(({ id }) => ({
          to: `/admin/${id}`,
          text: t(`admin.tab.${id}`),
          isCurrent: id === tab,
        }))}
      />
      {current && <current.Tab key={tab} />}
    </>
  )
}
