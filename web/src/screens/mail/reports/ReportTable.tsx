/*
 * Renders the campaigns as a table with one row each, linked to the campaign's own report. The
 * time zone is read once from the current workspace and handed to the rows. Each row gets its
 * numbers from `campaignReport` and passes them to `NumberCell`, which decides between a number, a
 * placeholder and a hidden reason. The rows keep the order of the `campaigns` prop.
 */
import { Link } from 'react-router'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { CampaignStatusBadge } from '../../../components/mail/campaign/CampaignStatusBadge.tsx'
import {
  campaignReport,
  campaignTitle,
  formatCount,
} from '../../../components/mail/campaign/campaignReport.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatDate } from '../../../utils/time.ts'
import { reportPercent } from './reportTexts.ts'
import './ReportTable.css'

/**
 * Sets the order of the number columns and also completes the message keys of their headings.
 * `ReportRow` writes its cells by hand in this same order, so a change here needs the same change
 * there.
 */
const NUMBERS = ['sent', 'delivered', 'opens', 'clicks', 'unsubs', 'bounced', 'spam'] as const

interface ReportTableProps {
  wsId: string
  campaigns: Campaign[]
}

export function ReportTable({ wsId, campaigns }: ReportTableProps) {
  const { t } = useT()
  const zone = zoneOf(useWorkspace().current)
  return (
    <div className="bm-card bm-table-scroll bm-reports">
      <table className="bm-table">
        <thead>
          <tr>
            <th scope="col">{t('mail.report.colEmail')}</th>
            <th scope="col">{t('mail.report.colDate')}</th>
            {NUMBERS.map((name) => (
              <th key={name} scope="col" className="bm-number">
                {t(`mail.report.${name}`)}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {campaigns.map((campaign) => (
            <ReportRow key={campaign.id} wsId={wsId} campaign={campaign} zone={zone} />
          ))}
        </tbody>
      </table>
    </div>
  )
}

interface ReportRowProps {
  wsId: string
  campaign: Campaign
  zone: string
}

function ReportRow({ wsId, campaign, zone }: ReportRowProps) {
  const { t } = useT()
  const report = campaignReport(campaign)
  // `hard` fills the "bounced" column and `complained` the "spam" column; soft bounces are not
  // part of the table.
  const { sent, delivered, opens, clicks, unsubs, hard, complained } = report
  // Either the reason text or `false`. It hides opens and clicks; the other numbers stay visible
  // in a small campaign. For opens it comes before the reason that they are not counted.
  const tooFew = report.small && t('mail.report.tooFew')
  return (
    <tr>
      <th scope="row">
        <Link to={`/w/${wsId}/mail/${campaign.id}/report`}>
          {campaignTitle(campaign) || t('mail.editor.namePlaceholder')}
        </Link>
        <CampaignStatusBadge status={campaign.status} />
      </th>
      <td className="bm-reports-date">{formatDate(campaign.startedAt, zone)}</td>
      <NumberCell count={sent} />
      <NumberCell count={delivered} total={sent} />
      <NumberCell
        count={opens?.total}
        missingReason={tooFew || (opens === null && t('mail.report.opensOff'))}
      />
      <NumberCell count={clicks} missingReason={tooFew} />
      <NumberCell count={unsubs} total={delivered} />
      <NumberCell count={hard} total={sent} />
      <NumberCell count={complained} total={delivered} />
    </tr>
  )
}

interface NumberCellProps {
  count: number | null | undefined
  /**
   * The number that `count` is a share of. Without it the cell has no percentage.
   */
  total?: number
  /**
   * Takes precedence over `count`, even if a count is passed.
   */
  missingReason?: string | false
}

/**
 * The default of 0 makes `reportPercent` return null, which drops the share line. With a count of
 * 30 and a total of 200 the cell shows 30 and "15%".
 */
function NumberCell({ count, total: of = 0, missingReason }: NumberCellProps) {
  // The cell looks empty, but its reason is there as a tooltip and as text for screen readers.
  if (missingReason) {
    return (
      <td title={missingReason}>
        <span className="bm-sr-only">{missingReason}</span>
      </td>
    )
  }
  // The 0 stands in for a missing count in this calculation only. The cell itself still shows "…"
  // for a missing count, so that it can't be mistaken for a real 0.
  const share = reportPercent(count ?? 0, of)
  return (
    <td className="bm-number">
      {count === null || count === undefined ? '…' : formatCount(count)}
      {share && <p className="bm-small bm-muted">{share}</p>}
    </td>
  )
}
