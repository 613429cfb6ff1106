import { DAY_MS } from '../durations.ts'
import {
  createNormalizer,
  isRecord,
  parseBoolean,
  parseId,
  parseList,
  parseMap,
  parseNumber,
  parseOption,
  parseText,
  parseTextOrEmpty,
  toRecord,
} from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'

/** Dates in this file are in UTC, such as "2026-09-23". */

/** In days. */
export const analyticsPeriods = [7, 30, 90, 365] as const
export type AnalyticsPeriod = (typeof analyticsPeriods)[number]
export type PeriodKey = `d${AnalyticsPeriod}`

export type DayMap = Record<string, number>

export interface StatsPost {
  text: string
  /** ISO time of publishing; empty if unknown. */
  at: string
  likes: number
  comments: number
  reach?: number
  permalink?: string
  thumbnailUrl?: string
}

/** `avg` is the average number of likes and comments together, for a group of posts such as those of one weekday. */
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

/** Weekdays and hours are in the workspace's time zone. */
export interface StatsInsights {
  /** The average number of likes and comments together. */
  overall?: number
  bestSlots: BestSlot[]
  /** From Monday on. */
  byWeekday: InsightBucket[]
  byHour: InsightBucket[]
  /** The best average comes first. */
  byType: InsightBucket[]
  byLength: InsightBucket[]
  /** The best average comes first. Empty until a nightly run has found out what the posts are about. */
  byTheme: InsightBucket[]
  /** With and without a call to action. */
  byCta: InsightBucket[]
}

export interface StatsPeriod {
  posts?: number
  /** The number of likes and comments together. */
  engagement?: number
  /** False if `posts` and `engagement` are lower bounds. */
  complete?: boolean
  top: StatsPost[]
  times?: StatsInsights
}

/** The id is `{channelId}_{date}`. */
export interface AnalyticsSnapshot {
  id: string
  channelId?: string
  date?: string
  followers?: number
  /** Reach by day, for a channel that has no `AnalyticsSeries`. */
  reach?: { date: string; value: number }[]
  /** Older snapshots have `topPosts` instead. */
  periods?: Partial<Record<PeriodKey, StatsPeriod>>
  topPosts?: StatsPost[]
  insights?: StatsInsights
  /** Counts all posts of the account, of any age. */
  postCount?: number
  monthlyViews?: number
  totals7d?: { profileViews?: number; accountsEngaged?: number }
  avgReachPerPost?: number
  onlineFollowers?: number[]
}

export interface AnalyticsSeries {
  id: string
  kind: 'series'
  channelId?: string
  latestDate?: string
  followers?: DayMap
  reach?: DayMap
}

/** How many posts were published to each channel through Brindlemark, by period. */
export interface AnalyticsOwn {
  id: string
  kind: 'own'
  channels: Record<string, Partial<Record<PeriodKey, number>>>
}

/** Undefined if the day can't be parsed, because charts would fail on it. */
const parseDay = (value: unknown): string | undefined => {
  const day = parseText(value)
  return day && /^\d{4}-\d\d-\d\d$/.test(day) && Number.isFinite(Date.parse(day)) ? day : undefined
}

const parseDayMap = (value: unknown): DayMap | undefined =>
  isRecord(value)
    ? Object.fromEntries(Object.entries(parseMap(value, parseNumber)).filter(([day]) => parseDay(day)))
    : undefined

const parseCount = (value: unknown): number => parseNumber(value) ?? 0

const parsePost = (value: unknown): StatsPost | undefined =>
  isRecord(value)
    ? createNormalizer<StatsPost>({
        text: parseTextOrEmpty,
        at: parseIsoTime,
        likes: parseCount,
        comments: parseCount,
        reach: parseNumber,
        permalink: parseWebUrl,
        thumbnailUrl: parseText,
      })(value)
    : undefined

function parseIsoTime(value: unknown): string {
  const milliseconds = timestampMs(value)
  return milliseconds ? new Date(milliseconds).toISOString() : ''
}

/** Accepts only web links and paths of this site. A `javascript:` URL would run in our page. */
const parseWebUrl = (value: unknown): string | undefined => {
  const address = parseText(value)
  return address && /^(?:https?:\/\/|\/(?!\/))/i.test(address) ? address : undefined
}

const parseBucket = (value: unknown): InsightBucket | undefined =>
  isRecord(value)
    ? createNormalizer<InsightBucket>({ label: parseTextOrEmpty, avg: parseCount, count: parseCount })(value)
    : undefined

const parseSlot = (value: unknown): BestSlot | undefined => {
  if (!isRecord(value)) return undefined
  const weekday = parseOption(parseNumber(value.weekday), [0, 1, 2, 3, 4, 5, 6])
  const hour = parseNumber(value.hour)
  if (weekday === undefined || hour === undefined || !(hour >= 0 && hour < 24)) return undefined
  return { weekday, hour: Math.floor(hour), avg: parseCount(value.avg), count: parseCount(value.count) }
}

const parseBuckets = (value: unknown) => parseList(value, parseBucket)

const parseInsights = (value: unknown): StatsInsights | undefined =>
  isRecord(value)
    ? createNormalizer<StatsInsights>({
        overall: parseNumber,
        bestSlots: (slots) => parseList(slots, parseSlot),
        // The position is the weekday, so an entry that can't be read becomes an empty one.
        byWeekday: (days) =>
          Array.isArray(days) ? days.map((day) => parseBucket(day) ?? { label: '', avg: 0, count: 0 }) : [],
        byHour: parseBuckets,
        byType: parseBuckets,
        byLength: parseBuckets,
        byTheme: parseBuckets,
        byCta: parseBuckets,
      })(value)
    : undefined

const parsePeriod = (value: unknown): StatsPeriod | undefined =>
  isRecord(value)
    ? createNormalizer<StatsPeriod>({
        posts: parseNumber,
        engagement: parseNumber,
        complete: parseBoolean,
        top: (posts) => parseList(posts, parsePost),
        times: parseInsights,
      })(value)
    : undefined

const parseReach = (value: unknown) => {
  if (!isRecord(value)) return undefined
  const [date, reached] = [parseDay(value.date), parseNumber(value.value)]
  return date && reached !== undefined ? { date, value: reached } : undefined
}

const snapshotFields = createNormalizer<Omit<AnalyticsSnapshot, 'id'>>({
  channelId: parseId,
  date: parseDay,
  followers: parseNumber,
  reach: (value) => (Array.isArray(value) ? parseList(value, parseReach) : undefined),
  periods: (value) => (isRecord(value) ? parseMap(value, parsePeriod) : undefined),
  topPosts: (value) => (Array.isArray(value) ? parseList(value, parsePost) : undefined),
  insights: parseInsights,
  postCount: parseNumber,
  monthlyViews: parseNumber,
  totals7d: (value) =>
    isRecord(value)
      ? createNormalizer({ profileViews: parseNumber, accountsEngaged: parseNumber })(value)
      : undefined,
  avgReachPerPost: parseNumber,
  onlineFollowers: (value) => (Array.isArray(value) ? value.map(parseCount) : undefined),
})

export const normalizeSnapshot = (stored: unknown, id: string): AnalyticsSnapshot => ({
  ...snapshotFields(stored),
  id,
})

export function normalizeAnalyticsRecord(
  stored: unknown,
  id: string,
): AnalyticsSeries | AnalyticsOwn | undefined {
  const { kind, channelId, latestDate, followers, reach, channels } = toRecord(stored)
  if (kind === 'own') {
    return {
      id,
      kind,
      channels: parseMap(channels, (counts) => (isRecord(counts) ? parseMap(counts, parseNumber) : {})),
    }
  }
  if (kind !== 'series') return undefined
  return {
    id,
    kind,
    channelId: parseId(channelId),
    latestDate: parseDay(latestDate),
    followers: parseDayMap(followers),
    reach: parseDayMap(reach),
  }
}

export const formatUtcDay = (milliseconds: number): string =>
  new Date(milliseconds).toISOString().slice(0, 10)

export const daysBefore = (n: number, day: string): string =>
  formatUtcDay(Date.parse(`${day}T00:00:00Z`) - n * DAY_MS)
