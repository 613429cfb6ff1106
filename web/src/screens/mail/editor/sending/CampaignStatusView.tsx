/*
 * Shows what has become of a campaign: its state in words, the buttons that the caller passes in,
 * a thumbnail with a preview and, once sending has started, the first numbers and the clicks on
 * links. What it says about the campaign comes from the `campaign` prop, so a newer record is
 * enough to update it. The list of links also asks the server for a fresh report when it mounts,
 * and the parent decides through its key when that happens again.
 */
import { ArrowLeft, ChartColumn, Eye } from 'lucide-react'
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react'
import { Link } from 'react-router'
import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { zoneOf } from '../../../../../../shared/workspaces/workspaces.ts'
import { recoverFocus } from '../../../../components/hooks/recoverFocus.ts'
import { useGoBack } from '../../../../components/hooks/useGoBack.ts'
import { CampaignStatusBadge } from '../../../../components/mail/campaign/CampaignStatusBadge.tsx'
import {
  campaignTitle,
  formatCount,
  hasStarted,
  linkClicksText,
} from '../../../../components/mail/campaign/campaignReport.ts'
import { campaignStatusLine } from '../../../../components/mail/campaign/campaignStatusLine.ts'
import { useStableContent } from '../../../../components/mail/campaign/useStableContent.ts'
import { MailThumbnail } from '../../../../components/mail/MailThumbnail.tsx'
import { MailPreview } from '../../../../components/mail/preview/MailPreview.tsx'
import { PageHeader } from '../../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { refreshCampaignReport } from '../../../../data/mail/sending.ts'
import { useT } from '../../../../i18n/useT.ts'
import './CampaignStatusView.css'

interface CampaignStatusViewProps {
  wsId: string
  campaign: Campaign
  actions?: ReactNode
}

export function CampaignStatusView({ wsId, campaign, actions }: CampaignStatusViewProps) {
  const { t } = useT()
  const zone = zoneOf(useWorkspace().current)
  // The memo below goes by the identity of this object. The record changes often while e-mails go
  // out, and a new object each time would normalize the same mail again and hand the thumbnail a
  // new prop.
  const content = useStableContent(campaign)
  const mail = useMemo(() => normalizeMail(content), [content])
  const [isPreviewOpen, setPreviewOpen] = useState(false)
  const goBack = useGoBack(`/w/${wsId}/mail`)
  const { status, audience, counts, pauseReason, send } = campaign
  const isStarted = hasStarted(campaign)
  const statusLine = useRef<HTMLParagraphElement>(null)
  // When this view replaces the editor, the focused element is gone. The focus moves here, so that screen readers read
  // out the status.
  useEffect(() => {
    // The paragraph has a `tabIndex` of -1, so code can focus it though the Tab key skips it. It
    // is scrolled into view only if it really has the focus, so the page doesn't jump otherwise.
    const line = statusLine.current
    recoverFocus(line, document.body)
    if (document.activeElement === line) line?.scrollIntoView({ block: 'nearest' })
  }, [])
  // A campaign that is sending but waiting is left out, so the live region is polite again and a
  // change of its text gets announced.
  const isCounting = status === 'sending' && !send.waiting

  return (
    <>
      <PageHeader
        title={campaignTitle(campaign) || t('mail.editor.namePlaceholder')}
        subtitle={<CampaignStatusBadge status={status} />}
        actions={
          <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={goBack}>
            <ArrowLeft size={18} aria-hidden /> {t('mail.editor.back')}
          </button>
        }
      />
      <div className="bm-with-aside">
        <div className="bm-stack">
          <section className="bm-card bm-stack">
            {/* Silent while e-mails go out, so that screen readers don't read out every new number. */}
            <p
              ref={statusLine}
              className="bm-mail-state"
              role="status"
              aria-live={isCounting ? 'off' : 'polite'}
              tabIndex={-1}
            >
              {campaignStatusLine(t, campaign, zone)}
            </p>
            {audience && <p className="bm-secondary">{t('mail.status.segment', audience)}</p>}
            {status === 'paused' && pauseReason !== 'user' && (
              <p className="bm-secondary">{t('mail.status.pausedHelp')}</p>
            )}
            {actions}
          </section>
          {isStarted && counts.total > 0 && <FirstNumbers wsId={wsId} campaign={campaign} />}
          {isStarted && Object.keys(campaign.links).length > 0 && (
            // A new status or reason to wait changes the key. This remounts the list, which then refreshes the report.
            <LinkClicks key={`${status} ${send.waiting?.reason}`} wsId={wsId} campaign={campaign} />
          )}
        </div>
        <div className="bm-mail-look">
          <MailThumbnail content={content} width={320} height={420} />
          <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setPreviewOpen(true)}>
            <Eye size={18} aria-hidden /> {t('mail.editor.preview')}
          </button>
        </div>
      </div>
      {isPreviewOpen && <MailPreview wsId={wsId} content={mail} onClose={() => setPreviewOpen(false)} />}
    </>
  )
}

type CampaignProps = Pick<CampaignStatusViewProps, 'wsId' | 'campaign'>

function FirstNumbers({ wsId, campaign: { id, counts } }: CampaignProps) {
  const { t } = useT()
  // The keys double as the ends of the text keys, such as `mail.stat.sent`, and their order is the
  // order on screen, so a new entry needs a text as well. With a total of 250 and 4 failed, `sent`
  // is 246. It stops at 0 if the failures ever outnumber the total.
  const numbers = {
    sent: Math.max(0, counts.total - counts.failed),
    delivered: counts.delivered,
    bounced: counts.hard,
    unsubscribed: counts.unsubs,
    complained: counts.complained,
  }
  return (
    <section className="bm-card bm-stack">
      <dl className="bm-mail-numbers">
        {(Object.keys(numbers) as (keyof typeof numbers)[]).map((name) => (
          <div key={name}>
            <dt>{t(`mail.stat.${name}`)}</dt>
            <dd>{formatCount(numbers[name])}</dd>
          </div>
        ))}
      </dl>
      <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/mail/${id}/report`}>
        <ChartColumn size={18} aria-hidden /> {t('mail.report.open')}
      </Link>
    </section>
  )
}

/**
 * Takes the clicks from the report in the campaign it is given. The answer to its own request is
 * not used here, so new clicks appear once the parent passes a newer campaign.
 */
function LinkClicks({ wsId, campaign: { id, links, report } }: CampaignProps) {
  const { t } = useT()

  // New counts leave both ids alone, so they don't cause another request. When the status goes
  // from `sending` to `sent`, the parent's key goes from "sending undefined" to "sent undefined",
  // and the new mount asks again. A failure is just logged, and the list stays with the report it
  // has.
  useEffect(() => {
    refreshCampaignReport({ wsId, campaignId: id }).catch((failure) =>
      console.warn('[campaign] report', failure),
    )
  }, [wsId, id])

  return (
    <section className="bm-card bm-stack">
      <h2>{t('mail.stat.clicksTitle')}</h2>
      <p className="bm-small bm-muted">{t('mail.stat.clicksHelp')}</p>
      <ul className="bm-mail-links">
        {Object.entries(links).map(([key, { url }], index) => (
          <li key={key}>
            <strong>{linkClicksText(t, report, key, index)}</strong>
            <span title={url}>{url}</span>
          </li>
        ))}
      </ul>
    </section>
  )
}
