/*
 * Shows the report of one e-mail and follows its record, so new numbers appear when the record
 * changes. The outer component deals with a missing record and with an e-mail that hasn't started
 * sending. The inner one is mounted once sending has started, asks the server to recount, and lays
 * out numbers, timeline and links. The answer to that request isn't used here: the page draws what
 * is in the campaign record.
 */
import { ArrowLeft, FileDown, RefreshCw } from 'lucide-react'
import { useEffect } from 'react'
import { Link } from 'react-router'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { isSendingOpen, zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { CampaignStatusBadge } from '../../../components/mail/campaign/CampaignStatusBadge.tsx'
import {
  campaignReport,
  campaignTitle,
  hasStarted,
} from '../../../components/mail/campaign/campaignReport.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useCampaign } from '../../../data/mail/campaigns.ts'
import { refreshCampaignReport } from '../../../data/mail/sending.ts'
import { useT } from '../../../i18n/useT.ts'
import { saveTextFile } from '../../../services/nativeBridge.ts'
import { formatDateTime, formatDayKey } from '../../../utils/time.ts'
import { ReportLinks } from './ReportLinks.tsx'
import { ReportNumbers } from './ReportNumbers.tsx'
import { ReportTimeline } from './ReportTimeline.tsx'
import { reportCsv, reportFileName } from './reportFile.ts'
import './CampaignReport.css'

interface CampaignReportProps {
  wsId: string
  campaignId: string
}

export function CampaignReport({ wsId, campaignId }: CampaignReportProps) {
  const { t } = useT()
  // The item is checked before loading and error, so a report that is already on the page stays
  // there if either of them changes later.
  const { item: campaign, loading, error } = useCampaign(wsId, campaignId)

  // Shared by the page header and the page for an e-mail that isn't found, so there is a way back
  // to the list in both cases.
  const back = (
    <Link className="bm-btn bm-btn-secondary bm-btn-small bm-report-back" to={`/w/${wsId}/mail/reports`}>
      <ArrowLeft size={18} aria-hidden /> {t('mail.report.back')}
    </Link>
  )
  if (!campaign) {
    return (
      <LoadingOrError list={{ loading, error }}>
        <EmptyState title={t('mail.editor.notFound')} action={back} />
      </LoadingOrError>
    )
  }
  // With || an empty title also falls back to the placeholder. The header repeats the title as a
  // tooltip, which helps where a long one is cut off.
  const title = campaignTitle(campaign) || t('mail.editor.namePlaceholder')
  return (
    <>
      <PageHeader
        title={<span title={title}>{title}</span>}
        subtitle={<CampaignStatusBadge status={campaign.status} />}
        actions={back}
      />
      {hasStarted(campaign) ? (
        <StartedReport wsId={wsId} campaign={campaign} />
      ) : (
        <EmptyState
          title={t('mail.report.emptyTitle')}
          text={t('mail.report.notSent')}
          action={
            <Link className="bm-btn bm-btn-primary" to={`/w/${wsId}/mail/${campaignId}`}>
              {t('mail.campaigns.open')}
            </Link>
          }
        />
      )}
    </>
  )
}

/**
 * A component of its own, because its effect must not run for an e-mail that hasn't gone out, and
 * hooks can't be called conditionally. An e-mail that starts sending while the page is open mounts
 * it, and that triggers the first refresh.
 */
function StartedReport({ wsId, campaign }: { wsId: string; campaign: Campaign }) {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  // The refresh and download buttons share this attempt, so there is one place on the page for
  // their errors.
  const { error, attempt } = useAttempt()
  const { id: campaignId, status, startedAt } = campaign
  const zone = zoneOf(current)
  // Also called before the first report exists. The timeline is then empty and its section is left
  // out, while the numbers and links are still shown. The small flag takes opens and clicks out of
  // the timeline, even if the report has opens.
  const { at, timeline, opens, small } = campaignReport(campaign)

  // Asks for a recount on opening. It depends on the ids and not on the campaign, because a
  // recount that changes the record would otherwise start the next one. A failure is just logged,
  // since the member didn't ask for this refresh and the earlier numbers are still readable. The
  // button reports its failures on the page.
  useEffect(() => {
    refreshCampaignReport({ wsId, campaignId }).catch((failure) => console.warn('[report] refresh', failure))
  }, [wsId, campaignId])

  // The day in the file name is taken in UTC, unlike the time of the last update, which is shown
  // in the workspace's zone. A start at 00:30 in a zone two hours ahead of UTC therefore gives the
  // day before. The name is the same whatever the zone setting is.
  const download = () =>
    saveTextFile({
      name: reportFileName(campaign, formatDayKey(startedAt, 'UTC')),
      text: reportCsv(t, campaign),
      mime: 'text/csv',
    })

  return (
    <>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      <div className="bm-row bm-report-bar">
        <p>
          {campaign.report
            ? t('mail.report.updated', { time: formatDateTime(at, zone) })
            : t('mail.report.waiting')}
        </p>
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          icon={<RefreshCw size={16} aria-hidden />}
          onClick={() => attempt(() => refreshCampaignReport({ wsId, campaignId }))}
        >
          {t('mail.report.refresh')}
        </BusyButton>
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          icon={<FileDown size={16} aria-hidden />}
          onClick={() => attempt(download)}
        >
          {t('mail.report.download')}
        </BusyButton>
      </div>
      {(status === 'sending' || status === 'paused') && (
        <p className="bm-card bm-report-sending">
          {t(status === 'paused' ? 'mail.status.pausedHelp' : 'mail.report.sending')}
        </p>
      )}
      <div className="bm-card">
        <ReportNumbers wsId={wsId} campaign={campaign} />
      </div>
      {timeline.length > 0 && (
        <section className="bm-card bm-stack">
          <div>
            <h2>{t('mail.report.timeTitle')}</h2>
            <p className="bm-hint">{t('mail.report.timeHelp')}</p>
          </div>
          <ReportTimeline timeline={timeline} hasOpens={Boolean(opens) && !small} hasClicks={!small} />
        </section>
      )}
      <section className="bm-card bm-stack">
        <div>
          <h2>{t('mail.report.linksTitle')}</h2>
          <p className="bm-hint">{t('mail.report.linksHelp')}</p>
        </div>
        <ReportLinks
          wsId={wsId}
          campaign={campaign}
          zone={zone}
          canChange={canEdit && isSendingOpen(current)}
        />
      </section>
    </>
  )
}
