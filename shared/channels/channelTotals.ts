import { roundHalfUp } from '../roundHalfUp.ts'
import type { StatsPost } from './analytics.ts'
import type { StatsRow } from './channelStats.ts'

/** Statistics of all channels for one period. Unknown numbers are null. */
export interface StatsTotals {
  followers: number | null
  /** The number of channels whose follower count is known. */
  followersChannels: number
  /** The growth in followers. */
  change: number | null
  /** The day from which `change` is measured; the earliest one if it differs between channels. */
  changeSince: string | null
  /** Whether `changeSince` differs between channels. */
  changeMixed: boolean
  posts: number | null
  postsComplete: boolean
  ownPosts: number | null
  engagement: number | null
  engagementComplete: boolean
  /** How many posts `engagementPerPost` is based on. */
  engagementPosts: number
  engagementPerPost: number | null
  engagementRate: number | null
  reachDaily: number | null
}

export function channelTotals(rows: StatsRow[]): StatsTotals {
  const days = [...new Set(rows.flatMap(({ changeSince }) => changeSince || []))].sort()
  const sampled = rows.filter(
    ({ engagement, sampledPosts }) => engagement !== null && (sampledPosts ?? 0) > 0,
  )
  const engagementPosts = sum(sampled.map(({ sampledPosts }) => sampledPosts))
  const sampledWithFollowers = sampled.filter(({ followers }) => (followers ?? 0) > 0)
  const potentialViews = sum(
    sampledWithFollowers.map(({ sampledPosts, followers }) => (sampledPosts ?? 0) * (followers ?? 0)),
  )
  return {
    followers: sumOfKnown(rows, 'followers'),
    followersChannels: rows.filter(({ followers }) => followers !== null).length,
    change: sumOfKnown(rows, 'change'),
    changeSince: days[0] ?? null,
    changeMixed: days.length > 1,
    posts: sumOfKnown(rows, 'posts'),
    postsComplete: rows.every(({ posts, postsComplete }) => posts !== null && postsComplete),
    ownPosts: rows.every(({ ownPosts }) => ownPosts !== null) ? sum(rows.map((row) => row.ownPosts)) : null,
    engagement: sumOfKnown(rows, 'engagement'),
    engagementComplete: rows.every((row) => row.engagement === null || row.engagementComplete),
    engagementPosts,
    engagementPerPost: ratio(sum(sampled.map(({ engagement }) => engagement)), engagementPosts, 1),
    // Weighted by followers, so that a small account with a high rate hardly raises the total.
    engagementRate: ratio(
      sum(sampledWithFollowers.map(({ engagement }) => engagement)) * 100,
      potentialViews,
      2,
    ),
    reachDaily: sumOfKnown(rows, 'reachDaily'),
  }
}

const sum = (values: (number | null)[]): number =>
  values.reduce<number>((all, value) => all + (value ?? 0), 0)

function sumOfKnown(
  rows: StatsRow[],
  field: 'followers' | 'change' | 'posts' | 'engagement' | 'reachDaily',
): number | null {
  const known = rows.map((row) => row[field]).filter((value) => value !== null)
  return known.length > 0 ? sum(known) : null
}

const ratio = (part: number, whole: number, digits: number): number | null =>
  whole > 0 ? roundHalfUp(part / whole, digits) : null

export interface ChannelPost extends StatsPost {
  channelId: string
  platform: string
  channelName: string
}

export function topPostsAcross(
  rows: Pick<StatsRow, 'channelId' | 'platform' | 'name' | 'top'>[],
  count = 5,
): ChannelPost[] {
  return rows
    .flatMap(({ channelId, platform, name, top }) =>
      top.map((post) => ({ ...post, channelId, platform, channelName: name })),
    )
    .sort((a, b) => b.likes + b.comments - (a.likes + a.comments) || newestFirst(a.at, b.at))
    .slice(0, count)
}

const newestFirst = (a: string, b: string): number => (a && b ? Date.parse(b) - Date.parse(a) : 0)
