/*
 * Turns the figures of a campaign into what a report shows, and stands in with counters or short
 * texts where figures are lacking.
 */
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import type { CampaignReportStats } from '../../../../../shared/mail/campaignReport.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import type { T } from '../../../i18n/useT.ts'

export { campaignTitle } from '../../../../../shared/mail/campaign.ts'

/** A paused or cancelled e-mail may never have been sent to anybody. */
export const hasStarted = ({ status, startedAt, counts }: Campaign): boolean =>
  status === 'sending' ||
  status === 'sent' ||
  ((status === 'paused' || status === 'cancelled') && (startedAt !== undefined || counts.total > 0))

/**
 * Without a stored `report`, derives one from `counts`: a total of 1200 with 4 failed gives 1196
 * sent. The empty `perLink` makes `linkClicks` answer "not counted" for every link.
 */
export function campaignReport({ report, counts }: Pick<Campaign, 'report' | 'counts'>): CampaignReportStats {
  const { total, failed, delivered, hard, complained, unsubs } = counts
  return (
    report ?? {
      sent: Math.max(0, total - failed),
      delivered,
      hard,
      soft: 0,
      complained,
      unsubs,
      unsubsOneClick: 0,
      unsubsLink: 0,
      clicks: null,
      perLink: {},
      timeline: [],
    }
  )
}

export const formatCount = (count = 0): string => count.toLocaleString(intlLocale())

/**
 * Returns a number only for a counted link, so callers must handle text too.
 */
export function linkClicks(
  t: T,
  report: CampaignReportStats | undefined,
  key: string,
  index: number,
): number | string {
  if (!report) return '…'
  if (report.small) return t('mail.report.tooFewShort')
  // With `linksCounted` 3, indexes 0 to 2 count and 3 doesn't. A count of 0 stays 0, because `??`
  // replaces only missing values.
  const isCounted = index < (report.linksCounted ?? Infinity)
  return (isCounted ? report.perLink[key] : undefined) ?? t('mail.report.notCounted')
}

export function linkClicksText(...link: Parameters<typeof linkClicks>): string {
  const clicks = linkClicks(...link)
  return typeof clicks === 'number' ? formatCount(clicks) : clicks
}
