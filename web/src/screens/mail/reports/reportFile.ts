/*
 * Builds the CSV export of a campaign report and the name of its file. The lines come in three
 * sections, divided by empty lines: totals, clicks per link and, if there are any, time windows.
 * `reactionLines` and `windowLines` leave out or replace the opens and clicks that may not be
 * shown, so the export doesn't reveal more than the report on screen. Numbers stay unformatted, so
 * that other programs can calculate with them.
 */
import { buildCsvFromLines } from '../../../../../shared/buildCsv.ts'
import { buildSlug } from '../../../../../shared/buildSlug.ts'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import type { CampaignReportStats } from '../../../../../shared/mail/campaignReport.ts'
import {
  campaignReport,
  campaignTitle,
  linkClicks,
} from '../../../components/mail/campaign/campaignReport.ts'
import type { T } from '../../../i18n/useT.ts'
import { reportWindowLabel } from './reportTexts.ts'

/**
 * Limits the slug only; the day and the file ending come on top.
 */
const NAME_MAX = 50

export function reportCsv(t: T, campaign: Campaign): string {
  const report = campaignReport(campaign)
  // A link without an address is listed by its key. Without a stored report its clicks cell stays
  // empty, since a 0 would claim that clicks were counted.
  const lines = [
    [t('mail.report.csvMetric'), t('mail.report.csvValue')],
    [t('mail.report.colEmail'), campaignTitle(campaign)],
    [t('mail.report.sent'), report.sent],
    [t('mail.report.delivered'), report.delivered],
    ...reactionLines(t, report),
    [t('mail.report.unsubs'), report.unsubs],
    [t('mail.report.bounced'), report.hard],
    [t('mail.report.csvSoft'), report.soft],
    [t('mail.report.spam'), report.complained],
    [],
    [t('mail.report.csvLink'), t('mail.report.clicks')],
    ...Object.entries(campaign.links).map(([key, { url }], index) => [
      url || key,
      campaign.report ? linkClicks(t, report, key, index) : '',
    ]),
    ...windowLines(t, report),
  ]
  // `safe` keeps a campaign name or address that starts like a formula from running in a
  // spreadsheet.
  return buildCsvFromLines(lines, { safe: true, bom: false })
}

/**
 * For a small campaign one line says that there are too few clicks, and opens are not mentioned at
 * all. Otherwise a number that is null, or opens marked as hidden, leaves out its line.
 */
function reactionLines(t: T, { small, opens, clicks }: CampaignReportStats) {
  if (small) return [[t('mail.report.clicks'), t('mail.report.tooFewShort')]]
  return [
    ...(opens && !opens.hidden
      ? [
          [t('mail.report.opens'), opens.total],
          [t('mail.report.csvAutoOpens'), opens.auto],
        ]
      : []),
    ...(clicks === null ? [] : [[t('mail.report.clicks'), clicks]]),
  ]
}

function windowLines(t: T, { small, opens, timeline }: CampaignReportStats) {
  // Returns before the separating empty line, so a report without windows doesn't end in an empty
  // section.
  if (timeline.length === 0) return []
  // Builds the heading and the rows alike, so a hidden column disappears from both and the cells
  // stay under their headings. A small campaign keeps three columns: window, delivered and
  // unsubscribed.
  const line = <Cell>(first: Cell, delivered: Cell, opened: Cell, clicked: Cell, unsubs: Cell) => [
    first,
    delivered,
    ...(opens && !opens.hidden && !small ? [opened] : []),
    ...(small ? [] : [clicked]),
    unsubs,
  ]
  // Replaces a null in a single window. A count of 0 stays 0, because `??` reacts to null and
  // undefined only.
  const few = t('mail.report.csvFew')
  return [
    [],
    line(
      t('mail.report.csvWindow'),
      t('mail.report.delivered'),
      t('mail.report.opens'),
      t('mail.report.clicks'),
      t('mail.report.unsubs'),
    ),
    ...timeline.map((hours) =>
      line<string | number>(
        reportWindowLabel(t, hours.from, hours.to),
        hours.delivered,
        hours.opens ?? few,
        hours.clicks ?? few,
        hours.unsubs,
      ),
    ),
  ]
}

/** For example "spring-sale-2026-05-04.csv". */
export function reportFileName(campaign: Pick<Campaign, 'name' | 'content'>, day: string): string {
  // The name is cut after the slug is built, so the limit applies to the characters that end up in
  // the file name. A title that leaves no slug, such as "?!", becomes "email".
  const name = buildSlug(campaignTitle(campaign)).slice(0, NAME_MAX)
  return `${name || 'email'}-${day || 'report'}.csv`
}
