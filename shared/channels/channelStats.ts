import { roundHalfUp } from '../roundHalfUp.ts'
import {
  type AnalyticsPeriod,
  type AnalyticsSeries,
  type AnalyticsSnapshot,
  daysBefore,
  type PeriodKey,
  type StatsInsights,
  type StatsPeriod,
  type StatsPost,
} from './analytics.ts'
import type { Channel } from './channelHealth.ts'
import type { Platform } from './channelSpecs.ts'
import { averageSince, followerChange } from './dayMaps.ts'

/** Until Meta approves this request, Brindlemark can't read how many people a post or an account reaches. */
export const reachApproval = { requestedOn: '2026-09-23', approved: false }

interface StatsCaps {
  followers: boolean
  engagement: boolean
  /** Whether the platform has these numbers. Reading them also needs `reachApproval`. */
  reach: boolean
  /** The i18n key of the text about missing numbers. */
  reason?: `stats.why.${'pinterest' | 'threads' | 'tiktok' | 'linkedin' | 'youtube' | 'x' | 'other'}`
}

const EVERYTHING: StatsCaps = { followers: true, engagement: true, reach: true }
const NOTHING: StatsCaps = { followers: false, engagement: false, reach: false, reason: 'stats.why.other' }

const STATS_CAPS: Record<Platform, StatsCaps> = {
  instagram: EVERYTHING,
  facebook: EVERYTHING,
  pinterest: { ...NOTHING, followers: true, reason: 'stats.why.pinterest' },
  threads: { ...NOTHING, reason: 'stats.why.threads' },
  tiktok: { ...NOTHING, reason: 'stats.why.tiktok' },
  linkedin: { ...NOTHING, reason: 'stats.why.linkedin' },
  linkedin_org: { ...NOTHING, reason: 'stats.why.linkedin' },
  youtube: { ...NOTHING, reason: 'stats.why.youtube' },
  x: { ...NOTHING, reason: 'stats.why.x' },
}

export const statsCapsFor = (platform: string): StatsCaps =>
  Object.hasOwn(STATS_CAPS, platform) ? STATS_CAPS[platform as Platform] : NOTHING

/** Statistics of one channel for one period. Unknown numbers are null. */
export interface StatsRow {
  channelId: string
  platform: string
  name: string
  caps: StatsCaps
  followers: number | null
  change: number | null
  /** The day from which `change`, the growth in followers, is measured. */
  changeSince: string | null
  posts: number | null
  postsFromPlatform: boolean
  /** False if `posts` is the platform's count, and that count may be too low. */
  postsComplete: boolean
  /** Posts published through Brindlemark. */
  ownPosts: number | null
  /** Likes and comments together. */
  engagement: number | null
  /** How many posts `engagement` was counted on. */
  sampledPosts: number | null
  engagementComplete: boolean
  engagementPerPost: number | null
  /** Likes and comments per post for every 100 followers. */
  engagementRate: number | null
  reachDaily: number | null
  top: StatsPost[]
  times: StatsInsights | null
  active: boolean
  /** The day of the newest snapshot of the channel's numbers. */
  asOf: string | null
  /** Whether the newest snapshot is at most two days old. */
  fresh: boolean
}

interface StatsSources {
  channel: Pick<Channel, 'id' | 'platform' | 'name' | 'status'>
  latest?: AnalyticsSnapshot | null
  series?: Pick<AnalyticsSeries, 'followers' | 'reach'> | null
  own?: Partial<Record<PeriodKey, number>> | null
  /**
   * `own` counts the posts published through Brindlemark. If `ownKnown` is false, a missing `own` means unknown, and
   * not 0.
   */
  ownKnown?: boolean
  days: AnalyticsPeriod
  today: string
}

export function channelStatsRow({
  channel,
  latest,
  series,
  own,
  ownKnown = true,
  days,
  today,
}: StatsSources): StatsRow {
  const caps = statsCapsFor(channel.platform)
  const from = daysBefore(days, today)
  const fresh = isFresh(latest, today)
  const period = fresh ? latest?.periods?.[`d${days}`] : undefined
  const sharedPeriod = caps.engagement ? period : undefined

  const followerGrowth = caps.followers
    ? followerChange(series?.followers ?? followersOf(latest), from)
    : undefined
  const followers = caps.followers ? (followerGrowth?.now ?? latest?.followers ?? null) : null
  const ownPosts = own ? (own[`d${days}`] ?? 0) : ownKnown ? 0 : null
  const platformPosts = sharedPeriod?.posts ?? null
  const engagementPerPost = perPost(sharedPeriod)
  return {
    channelId: channel.id,
    platform: channel.platform,
    name: channel.name ?? '',
    caps,
    followers,
    change: followerGrowth?.change ?? null,
    changeSince: followerGrowth?.sinceDate ?? null,
    posts: platformPosts === null ? ownPosts : Math.max(platformPosts, ownPosts ?? 0),
    postsFromPlatform: platformPosts !== null,
    postsComplete: platformPosts === null || period?.complete !== false || (ownPosts ?? 0) > platformPosts,
    ownPosts,
    engagement: sharedPeriod?.engagement ?? null,
    sampledPosts: sharedPeriod ? (sharedPeriod.posts ?? 0) : null,
    engagementComplete: period?.complete !== false,
    engagementPerPost,
    engagementRate:
      engagementPerPost !== null && followers !== null && followers > 0
        ? roundHalfUp((engagementPerPost / followers) * 100, 2)
        : null,
    // The average covers `days` days including today, so it starts a day after `from`.
    reachDaily: caps.reach ? averageSince(series?.reach, daysBefore(days - 1, today)) : null,
    top: sharedPeriod?.top ?? (caps.engagement && fresh ? olderTopPosts(latest, from) : []),
    times: caps.engagement && fresh ? (period?.times ?? latest?.insights ?? null) : null,
    active: !channel.status || channel.status === 'active',
    asOf: latest?.date ?? null,
    fresh,
  }
}

const isFresh = (latest: AnalyticsSnapshot | null | undefined, today: string): boolean =>
  latest?.date !== undefined && latest.date >= daysBefore(2, today)

const followersOf = (latest: AnalyticsSnapshot | null | undefined) =>
  latest?.date && latest.followers !== undefined ? { [latest.date]: latest.followers } : {}

function perPost(period: StatsPeriod | undefined): number | null {
  if (!period?.posts || period.posts < 0 || period.engagement === undefined) return null
  return roundHalfUp(period.engagement / period.posts, 1)
}

const olderTopPosts = (latest: AnalyticsSnapshot | null | undefined, from: string): StatsPost[] =>
  latest?.periods ? [] : (latest?.topPosts ?? []).filter(({ at }) => at.slice(0, 10) >= from).slice(0, 5)
