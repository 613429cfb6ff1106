import {
  createNormalizer,
  isRecord,
  parseBoolean,
  parseDate,
  parseList,
  parseMap,
  parseNumber,
} from '../stored.ts'

/** `from` and `to` are hours after the start of sending. */
export interface ReportWindow {
  from: number
  to: number
  delivered: number
  /** Null if opens are not counted, or if there are so few that the number would reveal what individuals did. */
  opens: number | null
  /** Null if there are so few that the number would reveal what individuals did. */
  clicks: number | null
  unsubs: number
}

export interface CampaignReportStats {
  at?: Date
  sent: number
  delivered: number
  /** Hard bounces. */
  hard: number
  /** Soft bounces. */
  soft: number
  /** Spam complaints. */
  complained: number
  unsubs: number
  /** Unsubscribed with the mail program's own button. */
  unsubsOneClick: number
  unsubsLink: number
  /** Null if so few people got the e-mail that the number would reveal what individuals did. */
  clicks: number | null
  perLink: Record<string, number>
  /** Clicks are counted only for this many links, the first ones of the e-mail. Missing if all are counted. */
  linksCounted?: number
  /**
   * Null if opens are not counted for this e-mail, and missing until the report is computed. `total` includes `auto`,
   * the opens that Apple Mail triggers by itself. With `hidden`, the exported report leaves all opens out.
   */
  opens?: { total: number; auto: number; hidden?: boolean } | null
  /** Oldest first. */
  timeline: ReportWindow[]
  /** Whether so few people got the e-mail that clicks and opens would reveal what individuals did. */
  small?: boolean
}

const parseCount = (value: unknown): number => parseNumber(value) ?? 0
const parseCountOrNull = (value: unknown): number | null => parseNumber(value) ?? null

const normalizeOpens = createNormalizer<NonNullable<CampaignReportStats['opens']>>({
  total: parseCount,
  auto: parseCount,
  hidden: (value) => (value ? true : undefined),
})

const normalizeWindow = createNormalizer<ReportWindow>({
  from: parseCount,
  to: parseCount,
  delivered: parseCount,
  opens: parseCountOrNull,
  clicks: parseCountOrNull,
  unsubs: parseCount,
})

export const normalizeReport = createNormalizer<CampaignReportStats>({
  at: parseDate,
  sent: parseCount,
  delivered: parseCount,
  hard: parseCount,
  soft: parseCount,
  complained: parseCount,
  unsubs: parseCount,
  unsubsOneClick: parseCount,
  unsubsLink: parseCount,
  clicks: parseCountOrNull,
  perLink: (value) => parseMap(value, parseNumber),
  linksCounted: parseNumber,
  opens: (value) => (isRecord(value) ? normalizeOpens(value) : null),
  timeline: (value) => parseList(value, (entry) => (isRecord(entry) ? normalizeWindow(entry) : undefined)),
  small: parseBoolean,
})
