import { DAY_MS } from '../durations.ts'
import {
  flagOf,
  idOf,
  isRecord,
  itemsOf,
  mapOf,
  normalizer,
  numberOf,
  oneOf,
  plainTextOf,
  recordOf,
  textOf,
} from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'

/**
 * The numbers of a workspace's channels, as the backend collects them every night: `analytics/{id}`. A day is a
 * text like "2026-09-23", in UTC, so that the earlier day is the smaller text.
 */

/** The periods that people choose from, in days. */
export const analyticsPeriods = [7, 30, 90, 365] as const
export type AnalyticsPeriod = (typeof analyticsPeriods)[number]
export type PeriodKey = `d${AnalyticsPeriod}`

export type DayMap = Record<string, number>

export interface StatsPost {
  text: string
  /** ISO time of publishing; empty when nobody knows it. */
  at: string
  likes: number
  comments: number
  reach?: number
  permalink?: string
  thumbnailUrl?: string
}

/** Likes and comments per post, of posts that have something in common. */
export interface InsightBucket {
  label: string
  avg: number
  count: number
}

export interface BestSlot {
  /** 0 is Monday. */
  weekday: number
  hour: number
  avg: number
  count: number
}

/** What the posts of a period tell. Times are in the workspace's time zone. */
export interface StatsInsights {
  /** Likes and comments per post over all of them: the channel's usual. */
  overall?: number
  bestSlots: BestSlot[]
  /** Seven, from Monday on. */
  byWeekday: InsightBucket[]
  byHour: InsightBucket[]
  /** The best first, as in `byTheme`. */
  byType: InsightBucket[]
  byLength: InsightBucket[]
  byTheme: InsightBucket[]
  byCta: InsightBucket[]
}

export interface StatsPeriod {
  posts?: number
  /** Likes and comments of these posts. */
  engagement?: number
  /** False when the platform gave only the newest posts, so that both numbers are lower bounds. */
  complete?: boolean
  top: StatsPost[]
  times?: StatsInsights
}

/** One channel on one day: `{channelId}_{date}`. */
export interface AnalyticsSnapshot {
  id: string
  channelId?: string
  date?: string
  followers?: number
  reach?: { date: string; value: number }[]
  /** Missing in older ones, which have `topPosts`. */
  periods?: Partial<Record<PeriodKey, StatsPeriod>>
  topPosts?: StatsPost[]
  insights?: StatsInsights
  /** All posts of the account. */
  postCount?: number
  monthlyViews?: number
  totals7d?: { profileViews?: number; accountsEngaged?: number }
  avgReachPerPost?: number
  /** By hour of the day. */
  onlineFollowers?: number[]
}

/** A channel's followers and reach, day by day. */
export interface AnalyticsSeries {
  id: string
  kind: 'series'
  channelId?: string
  /** The day of its newest snapshot. */
  latestDate?: string
  followers?: DayMap
  reach?: DayMap
}

/** How many posts the workspace itself published to each channel. */
export interface AnalyticsOwn {
  id: string
  kind: 'own'
  channels: Record<string, Partial<Record<PeriodKey, number>>>
}

/** An odd key or date would break every chart that tries to write it. */
const dayTextOf = (value: unknown): string | undefined => {
  const day = textOf(value)
  return day && /^\d{4}-\d\d-\d\d$/.test(day) && Number.isFinite(Date.parse(day)) ? day : undefined
}

const dayMapOf = (value: unknown): DayMap | undefined =>
  isRecord(value)
    ? Object.fromEntries(Object.entries(mapOf(value, numberOf)).filter(([day]) => dayTextOf(day)))
    : undefined

const countOf = (value: unknown): number => numberOf(value) ?? 0

const postOf = (value: unknown): StatsPost | undefined =>
  isRecord(value)
    ? normalizer<StatsPost>({
        text: plainTextOf,
        at: isoTimeOf,
        likes: countOf,
        comments: countOf,
        reach: numberOf,
        permalink: webAddressOf,
        thumbnailUrl: textOf,
      })(value)
    : undefined

function isoTimeOf(value: unknown): string {
  const milliseconds = timestampMs(value)
  return milliseconds ? new Date(milliseconds).toISOString() : ''
}

/** A link of another kind would run in our page. */
const webAddressOf = (value: unknown): string | undefined => {
  const address = textOf(value)
  return address && /^(?:https?:\/\/|\/(?!\/))/i.test(address) ? address : undefined
}

const bucketOf = (value: unknown): InsightBucket | undefined =>
  isRecord(value)
    ? normalizer<InsightBucket>({ label: plainTextOf, avg: countOf, count: countOf })(value)
    : undefined

const slotOf = (value: unknown): BestSlot | undefined => {
  if (!isRecord(value)) return undefined
  const weekday = oneOf(numberOf(value.weekday), [0, 1, 2, 3, 4, 5, 6])
  const hour = numberOf(value.hour)
  if (weekday === undefined || hour === undefined || !(hour >= 0 && hour < 24)) return undefined
  return { weekday, hour: Math.floor(hour), avg: countOf(value.avg), count: countOf(value.count) }
}

const bucketsOf = (value: unknown) => itemsOf(value, bucketOf)

const insightsOf = (value: unknown): StatsInsights | undefined =>
  isRecord(value)
    ? normalizer<StatsInsights>({
        overall: numberOf,
        bestSlots: (slots) => itemsOf(slots, slotOf),
        // By position, so one that can't be read leaves its day empty.
        byWeekday: (days) =>
          Array.isArray(days) ? days.map((day) => bucketOf(day) ?? { label: '', avg: 0, count: 0 }) : [],
        byHour: bucketsOf,
        byType: bucketsOf,
        byLength: bucketsOf,
        byTheme: bucketsOf,
        byCta: bucketsOf,
      })(value)
    : undefined

const periodOf = (value: unknown): StatsPeriod | undefined =>
  isRecord(value)
    ? normalizer<StatsPeriod>({
        posts: numberOf,
        engagement: numberOf,
        complete: flagOf,
        top: (posts) => itemsOf(posts, postOf),
        times: insightsOf,
      })(value)
    : undefined

const reachOf = (value: unknown) => {
  if (!isRecord(value)) return undefined
  const [date, reached] = [dayTextOf(value.date), numberOf(value.value)]
  return date && reached !== undefined ? { date, value: reached } : undefined
}

const snapshotFields = normalizer<Omit<AnalyticsSnapshot, 'id'>>({
  channelId: idOf,
  date: dayTextOf,
  followers: numberOf,
  reach: (value) => (Array.isArray(value) ? itemsOf(value, reachOf) : undefined),
  periods: (value) => (isRecord(value) ? mapOf(value, periodOf) : undefined),
  topPosts: (value) => (Array.isArray(value) ? itemsOf(value, postOf) : undefined),
  insights: insightsOf,
  postCount: numberOf,
  monthlyViews: numberOf,
  totals7d: (value) =>
    isRecord(value) ? normalizer({ profileViews: numberOf, accountsEngaged: numberOf })(value) : undefined,
  avgReachPerPost: numberOf,
  onlineFollowers: (value) => (Array.isArray(value) ? value.map(countOf) : undefined),
})

export const normalizeSnapshot = (stored: unknown, id: string): AnalyticsSnapshot => ({
  ...snapshotFields(stored),
  id,
})

/** The two records beside the snapshots; undefined for anything else. */
export function normalizeAnalyticsRecord(
  stored: unknown,
  id: string,
): AnalyticsSeries | AnalyticsOwn | undefined {
  const { kind, channelId, latestDate, followers, reach, channels } = recordOf(stored)
  if (kind === 'own') {
    return {
      id,
      kind,
      channels: mapOf(channels, (counts) => (isRecord(counts) ? mapOf(counts, numberOf) : {})),
    }
  }
  if (kind !== 'series') return undefined
  return {
    id,
    kind,
    channelId: idOf(channelId),
    latestDate: dayTextOf(latestDate),
    followers: dayMapOf(followers),
    reach: dayMapOf(reach),
  }
}

/** The UTC day of a moment. */
export const dayOf = (milliseconds: number): string => new Date(milliseconds).toISOString().slice(0, 10)

export const daysBefore = (n: number, day: string): string =>
  dayOf(Date.parse(`${day}T00:00:00Z`) - n * DAY_MS)
