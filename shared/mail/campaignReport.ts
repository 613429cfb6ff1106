import { flagOf, isRecord, itemsOf, mapOf, normalizer, numberOf, timeOf } from '../stored.ts'

/** Numbers for a period after the start of sending. `from` and `to` are in hours. */
export interface ReportWindow {
  from: number
  to: number
  delivered: number
  /** Null if there are too few to show. */
  opens: number | null
  clicks: number | null
  unsubs: number
}

/** The results of an e-mail, as computed by the backend. */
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
  /** Unsubscribed with the link in the e-mail. */
  unsubsLink: number
  /** Clicks on all links. Null if they are not counted. */
  clicks: number | null
  perLink: Record<string, number>
  /** Clicks are counted for the first links only, up to this number. Missing: for all links. */
  linksCounted?: number
  /** Null if opens are not counted for this e-mail. `auto` are the opens that Apple Mail triggers by itself. */
  opens: { total: number; auto: number; hidden?: boolean } | null
  /** Oldest first. */
  timeline: ReportWindow[]
  /** So few people got the e-mail that clicks and opens would reveal what individuals did. */
  small?: boolean
}

const countOf = (value: unknown): number => numberOf(value) ?? 0
const countOrNull = (value: unknown): number | null => numberOf(value) ?? null

const opensOf = normalizer<NonNullable<CampaignReportStats['opens']>>({
  total: countOf,
  auto: countOf,
  hidden: (value) => (value ? true : undefined),
})

const windowOf = normalizer<ReportWindow>({
  from: countOf,
  to: countOf,
  delivered: countOf,
  opens: countOrNull,
  clicks: countOrNull,
  unsubs: countOf,
})

export const normalizeReport = normalizer<CampaignReportStats>({
  at: timeOf,
  sent: countOf,
  delivered: countOf,
  hard: countOf,
  soft: countOf,
  complained: countOf,
  unsubs: countOf,
  unsubsOneClick: countOf,
  unsubsLink: countOf,
  clicks: countOrNull,
  perLink: (value) => mapOf(value, numberOf),
  linksCounted: numberOf,
  opens: (value) => (isRecord(value) ? opensOf(value) : null),
  timeline: (value) => itemsOf(value, (entry) => (isRecord(entry) ? windowOf(entry) : undefined)),
  small: flagOf,
})
