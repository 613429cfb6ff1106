import { flagOf, isRecord, itemsOf, mapOf, normalizer, numberOf, timeOf } from '../stored.ts'

/** What happened in some hours after the sending had started. */
export interface ReportWindow {
  from: number
  to: number
  delivered: number
  /** Null: too few to show. */
  opens: number | null
  clicks: number | null
  unsubs: number
}

/** How an e-mail did, as the backend computes it. */
export interface CampaignReportStats {
  at?: Date
  sent: number
  delivered: number
  /** Addresses that do not work. */
  hard: number
  /** Mails that could not arrive for now. */
  soft: number
  /** Marked as spam. */
  complained: number
  unsubs: number
  /** With the button of the mail program. */
  unsubsOneClick: number
  /** With the link in the e-mail. */
  unsubsLink: number
  /** On all links; null: not counted. */
  clicks: number | null
  perLink: Record<string, number>
  /** How many links are counted, in their order. Missing: all of them. */
  linksCounted?: number
  /** Null: not counted for this e-mail. `auto` are those that Apple Mail makes by itself. */
  opens: { total: number; auto: number; hidden?: boolean } | null
  /** The oldest window first. */
  timeline: ReportWindow[]
  /** So few people got it that clicks and opens would tell of single ones. */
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
