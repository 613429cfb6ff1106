/*
 * Shows the totals of one campaign as a row of cards. `campaignReport` turns the campaign into one
 * set of numbers, and the cards take their value, share and note from it. Opens and clicks have
 * their own helpers, since these numbers can be withheld or not yet known. `SalesCards` loads its
 * own data and adds its cards to the same row.
 */
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import type { CampaignReportStats } from '../../../../../shared/mail/campaignReport.ts'
import { campaignReport, formatCount } from '../../../components/mail/campaign/campaignReport.ts'
import { countText } from '../../../i18n/countText.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { ReportCard } from './ReportCard.tsx'
import { reportPercent } from './reportTexts.ts'
import { SalesCards } from './SalesCards.tsx'

interface ReportNumbersProps {
  wsId: string
  campaign: Campaign
}

export function ReportNumbers({ wsId, campaign }: ReportNumbersProps) {
  const { t } = useT()
  const report = campaignReport(campaign)
  const { sent, delivered, unsubs, hard, soft, complained } = report
  // With 950 of 1,000 the text gets "95%". If the whole is 0, `reportPercent` gives null and the
  // card has no share line; a part of 0 still shows "0%".
  const shareOf = (key: 'mail.report.ofSent' | 'mail.report.ofDelivered', part: number, whole: number) => {
    const pct = reportPercent(part, whole)
    return pct && t(key, { pct })
  }
  // Used only when there are unsubscribes and the campaign has a stored report; otherwise the card
  // leaves the split out.
  const unsubsSplit = t('mail.report.unsubsSplit', {
    a: formatCount(report.unsubsOneClick),
    b: formatCount(report.unsubsLink),
  })

  return (
    <div className="bm-kpis bm-report-numbers">
      <ReportCard label={t('mail.report.sent')} value={formatCount(sent)} />
      <ReportCard
        label={t('mail.report.delivered')}
        value={formatCount(delivered)}
        sub={shareOf('mail.report.ofSent', delivered, sent)}
      />
      <ReportCard label={t('mail.report.opens')} {...opensTexts(t, report)} />
      <ReportCard label={t('mail.report.clicks')} {...clicksTexts(t, report)} />
      <ReportCard
        label={t('mail.report.unsubs')}
        value={formatCount(unsubs)}
        sub={shareOf('mail.report.ofDelivered', unsubs, delivered)}
        note={unsubs > 0 && campaign.report ? unsubsSplit : null}
      />
      <ReportCard
        label={t('mail.report.bounced')}
        value={formatCount(hard)}
        sub={shareOf('mail.report.ofSent', hard, sent)}
        note={soft > 0 ? t('mail.report.soft', { n: formatCount(soft) }) : null}
      />
      <ReportCard
        label={t('mail.report.spam')}
        value={formatCount(complained)}
        sub={shareOf('mail.report.ofDelivered', complained, delivered)}
      />
      <SalesCards wsId={wsId} campaignId={campaign.id} />
    </div>
  )
}

/**
 * The value has to be a text without digits, because `ReportCard` picks its number style by
 * looking for a digit.
 */
const tooFew = (t: T) => ({ value: t('mail.report.tooFewShort'), note: t('mail.report.tooFew') })

/**
 * The order of the checks counts. `null` means that opens are not counted, and this is said even
 * for a small campaign. Another empty value means that the number is not there yet and shows "…".
 * Only then does `small` hide a number that exists.
 */
function opensTexts(t: T, { small, opens }: CampaignReportStats) {
  if (opens === null) return { value: t('mail.report.notCounted'), note: t('mail.report.opensOff') }
  if (!opens) return { value: '…' }
  if (small) return tooFew(t)
  return {
    value: formatCount(opens.total),
    sub: t('mail.report.opensHelp'),
    note: t('mail.report.opensNote', { n: formatCount(opens.auto) }),
  }
}

function clicksTexts(t: T, { small, clicks, perLink }: CampaignReportStats) {
  if (small) return tooFew(t)
  // Counts links with at least one click, not the clicks: `{ a: 4, b: 0, c: 2 }` gives 2. With no
  // clicked link the note is left out.
  const clicked = Object.values(perLink).filter((count) => count > 0).length
  return {
    value: clicks === null ? '…' : formatCount(clicks),
    note: clicked > 0 ? countText(t, 'mail.report.clicksNote', clicked) : null,
  }
}
