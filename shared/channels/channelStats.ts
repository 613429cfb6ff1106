import type { StatsInsights, StatsPost } from './analytics.ts'

/** What a platform shares with us. */
export interface StatsCaps {
  followers: boolean
  engagement: boolean
  reach: boolean
  /** The text that says what it does not share. */
  reason?: string
}

/** One channel in one period. What nobody knows is null. */
export interface StatsRow {
  channelId: string
  platform: string
  name: string
  caps: StatsCaps
  followers: number | null
  change: number | null
  /** The day that the change is measured from. */
  changeSince: string | null
  posts: number | null
  postsFromPlatform: boolean
  /** False when there may be more. */
  postsComplete: boolean
  /** How many of them the workspace published. */
  ownPosts: number | null
  /** Likes and comments. */
  engagement: number | null
  /** The posts that they were counted on. */
  sampledPosts: number | null
  engagementComplete: boolean
  engagementPerPost: number | null
  /** Likes and comments per post for each hundred followers. */
  engagementRate: number | null
  reachDaily: number | null
  top: StatsPost[]
  times: StatsInsights | null
  active: boolean
  /** The day of the newest numbers. */
  asOf: string | null
  fresh: boolean
}
