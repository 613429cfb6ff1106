import { isDeepStrictEqual } from 'node:util'
import type { CampaignReportStats } from '../../../../shared/mail/campaignReport.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { type OperationsOf, requireMember } from '../../call.ts'
import { campaignAt, type StoredCampaign } from './campaignRecord.ts'
import { hoursBetween, TALLY_WINDOWS, type Tally, type TallyCounts, tallyPath } from './tally.ts'

/** With fewer recipients, the numbers of clicks and opens would reveal what single persons do. */
const MIN_PEOPLE = 10
/** The timeline also hides fewer clicks or opens than this in one time window, such as the first hour. */
const MIN_PER_WINDOW = 5

const MAX_REPORT_AGE_MS = 60_000

export const campaignReport = {
  refreshCampaignReport(call) {
    const { workspace } = requireMember(call)
    const { records, clock } = call
    const path = recordPath(workspace, 'campaigns', call.argument.campaignId)
    const campaign = campaignAt(records, path)
    if (!campaign?.startedAt) return {}

    const at = new Date(clock.now())
    const report = buildReport(campaign, records.get<Tally>(tallyPath(path)) ?? {}, at)
    // Each write stores the whole record again, including the e-mail's content. So skip the write if the numbers are
    // the same and less than a minute old.
    const isFresh = at.getTime() - timestampMs(campaign.report?.at) < MAX_REPORT_AGE_MS
    if (!isFresh || !isDeepStrictEqual({ ...campaign.report, at }, report)) records.merge(path, { report })
    return {}
  },
} satisfies Partial<OperationsOf<MailOperations>>

function buildReport(
  { counts, startedAt, links, countsOpens }: StoredCampaign,
  { perLink = {}, windows = {} }: Tally,
  at: Date,
): CampaignReportStats {
  const sumOf = (name: keyof TallyCounts) =>
    Object.values(windows).reduce((sum, window) => sum + (window[name] ?? 0), 0)
  const { total, failed, delivered, hard, complained, unsubs } = counts
  const small = delivered < MIN_PEOPLE
  const hideIfFew = (count = 0) => (small || count < MIN_PER_WINDOW ? null : count)
  const hasOpens = countsOpens === true
  const hours = hoursBetween(startedAt, at.getTime())
  return {
    at,
    sent: Math.max(0, total - failed),
    delivered,
    hard,
    soft: sumOf('soft'),
    complained,
    unsubs,
    unsubsOneClick: sumOf('unsubsOneClick'),
    unsubsLink: sumOf('unsubsLink'),
    clicks: small ? null : sumOf('clicks'),
    perLink: small ? {} : Object.fromEntries(Object.keys(links).map((key) => [key, perLink[key] ?? 0])),
    opens: hasOpens ? { total: small ? 0 : sumOf('opens'), auto: small ? 0 : sumOf('autoOpens') } : null,
    timeline: TALLY_WINDOWS.filter(([from]) => from <= hours).map(([from, to], index) => {
      const { delivered = 0, opens, clicks, unsubs = 0 } = windows[index] ?? {}
      return {
        from,
        to,
        delivered,
        opens: hasOpens ? hideIfFew(opens) : null,
        clicks: hideIfFew(clicks),
        unsubs,
      }
    }),
    small,
  }
}
