/*
 * Shows the started campaigns, latest start first, and refreshes outdated reports in the
 * background while the list is open. `useCampaigns` supplies the campaigns; the ids of those with
 * an outdated report go into one string, and an effect requests their refresh one by one. The
 * table doesn't wait for this. Without campaigns, `LoadingOrError` receives the rest of the hook's
 * result and the empty state.
 */
import { ArrowLeft, ChartColumn } from 'lucide-react'
import { useEffect } from 'react'
import { Link } from 'react-router'
import { DAY_MS } from '../../../../../shared/durations.ts'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { hasStarted } from '../../../components/mail/campaign/campaignReport.ts'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useCampaigns } from '../../../data/mail/campaigns.ts'
import { refreshCampaignReport } from '../../../data/mail/sending.ts'
import { useT } from '../../../i18n/useT.ts'
import { ReportTable } from './ReportTable.tsx'

/**
 * A missing start counts as time 0, so such a campaign sorts to the end.
 */
const startTimeOf = ({ startedAt }: Campaign) => startedAt?.getTime() ?? 0

/**
 * For a sending that began on 1 May at noon, a report made on 20 May is refreshed again, while one
 * made on 31 May at noon or later is final. A missing report counts as made at time 0.
 */
const MONTH_MS = 30 * DAY_MS

/** A report is final if it was made at least a month after the sending began. This list refreshes all others. */
const isOutdated = (campaign: Campaign) =>
  (campaign.report?.at?.getTime() ?? 0) < startTimeOf(campaign) + MONTH_MS

export function ReportList({ wsId }: { wsId: string }) {
  const { t } = useT()
  const { items, ...live } = useCampaigns(wsId, hasStarted)
  const campaigns = items.toSorted((a, b) => startTimeOf(b) - startTimeOf(a))
  // A string is compared by content in the effect's dependencies. A new array on each render would
  // restart the refresh each time. The ids must not contain a slash.
  const outdatedIds = campaigns
    .filter(isOutdated)
    .map(({ id }) => id)
    .join('/')

  useEffect(() => {
    // Cleared on unmount and before the effect runs again, so the old loop starts no further
    // request. One already under way still finishes.
    let isMounted = true
    async function refreshReports() {
      for (const campaignId of outdatedIds.split('/')) {
        if (isMounted) await refreshCampaignReport({ wsId, campaignId })
      }
    }
    // The check matters because splitting an empty string gives one empty id, not an empty list.
    // The first failure ends the loop for the remaining ids and is logged, not shown.
    if (outdatedIds) refreshReports().catch((failure) => console.warn('[reports] refresh', failure))
    return () => {
      isMounted = false
    }
  }, [wsId, outdatedIds])

  return (
    <>
      <PageHeader
        help="email-campaigns"
        title={t('mail.report.listTitle')}
        subtitle={t('mail.report.listSubtitle')}
        actions={
          <Link className="bm-btn bm-btn-secondary bm-btn-small" to={`/w/${wsId}/mail`}>
            <ArrowLeft size={18} aria-hidden /> {t('mail.campaigns.title')}
          </Link>
        }
      />
      {campaigns.length > 0 && <ReportTable wsId={wsId} campaigns={campaigns} />}
      {campaigns.length === 0 && (
        <LoadingOrError list={live}>
          <EmptyState
            icon={<ChartColumn size={20} />}
            title={t('mail.report.emptyTitle')}
            text={t('mail.report.emptyText')}
          />
        </LoadingOrError>
      )}
    </>
  )
}
