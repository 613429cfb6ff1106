import { analyticsPeriods, dayOf, daysBefore, type StatsPost } from '../../../shared/channels/analytics.ts'
import { type Channel, channelHealth, isGone } from '../../../shared/channels/channelHealth.ts'
import { reachApproval, statsCapsFor } from '../../../shared/channels/channelStats.ts'
import type { ChannelOperations } from '../../../shared/channels/operations.ts'
import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import { roundHalfUp } from '../../../shared/roundHalfUp.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Job } from '../../background.ts'
import { mergeRecord, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { nightAfter } from '../../nights.ts'
import { ownTurn } from '../../pauses.ts'
import { type AccountPost, accountPast } from '../../platforms/accountPast.ts'
import { publishedTo } from '../../publishing/published.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, requireMember } from '../call.ts'
import { engagementOf, insightsOf, timesOf } from './insights.ts'

const TOP_POSTS = 5
/** Older snapshots are deleted: no screen reads them, and the series keep the follower counts. */
const SNAPSHOT_DAYS = 91

export const analytics = {
  refreshAnalytics(call) {
    const { workspace } = requireMember(call)
    return takeNumbers(call, workspace)
  },
} satisfies Partial<OperationsOf<ChannelOperations>>

interface CollectedWorkspace {
  createdAt?: unknown
  /** When the nightly run last collected the numbers. */
  analyticsAt?: unknown
}

/** Collects every workspace's numbers once a night, or later if the computer was asleep then. */
export const analyticsJob = (services: Services): Job => ({
  path: /^workspaces\/[^/]+$/,
  oneByOne: true,
  dueAt({ analyticsAt, createdAt }: CollectedWorkspace) {
    const since = timestampMs(analyticsAt ?? createdAt) || services.clock.now()
    return nightAfter(since)
  },
  async run(workspace) {
    await takeNumbers(services, workspace, { isNightly: true })
  },
})

/**
 * Writes all channels in one commit, so that no screen mixes old and new numbers. A channel whose access has ended
 * keeps its old ones.
 */
async function takeNumbers(
  services: Services,
  workspace: string,
  { isNightly = false } = {},
): Promise<{ ok: number; failed: number }> {
  const now = services.clock.now()
  const lastNight = services.records.get<CollectedWorkspace>(workspace)?.analyticsAt
  const sortedUntil = isNightly ? now : timestampMs(lastNight)
  const channels = services.records.listIn(workspace, 'channels')
  const counted = channels.filter((channel) => statsCapsFor(channel.platform).followers && !isGone(channel))
  const working = counted.filter((channel) => isWorking(channel, now))
  const writes: Write[] = []
  for (const channel of working) {
    await ownTurn()
    writes.push(...channelWrites(services, workspace, channel, sortedUntil))
  }
  const own: Record<string, Record<string, number>> = {}
  for (const { id } of channels) {
    await ownTurn()
    own[id] = ownCounts(services, workspace, id)
  }
  services.records.commit([
    ...writes,
    setRecord(pathIn(workspace, 'analytics', 'own'), { kind: 'own', channels: own }),
    ...(isNightly ? [mergeRecord(workspace, { analyticsAt: new Date(now) })] : []),
    ...outdatedWrites(services, workspace, daysBefore(SNAPSHOT_DAYS, dayOf(now))),
  ])
  return { ok: working.length, failed: counted.length - working.length }
}

/** Deletes old snapshots, except each channel's newest one. */
function outdatedWrites({ documents, records }: Services, workspace: string, oldest: string): Write[] {
  return Array.from(documents.collection(collectionIn(workspace, 'analytics'))).flatMap(({ path }) => {
    const [, channel, day = oldest] = /^(.*)_(\d{4}-\d\d-\d\d)$/.exec(path) ?? []
    const isOutdated = day < oldest && records.get(`${channel}_series`)?.latestDate !== day
    return isOutdated ? { path, delete: true } : []
  })
}

/** Whether the platform still lets Brindlemark read the channel. */
export const isWorking = (channel: Channel, now: number): boolean =>
  (channel.status ?? 'active') === 'active' && channelHealth(channel, now) !== 'reconnect'

/** Counts the posts that Brindlemark published to a channel, for each period, such as `d30`. */
function ownCounts(services: Services, workspace: string, channelId: string): Record<string, number> {
  const today = dayOf(services.clock.now())
  const days = publishedTo(services, workspace, channelId).map(([, item]) =>
    dayOf(timestampMs(item.publishedAt)),
  )
  return byPeriod(today, (from) => days.filter((day) => day >= from).length)
}

const byPeriod = <Value>(today: string, valueSince: (from: string) => Value) =>
  Object.fromEntries(analyticsPeriods.map((days) => [`d${days}`, valueSince(daysBefore(days, today))]))

function channelWrites(
  services: Services,
  workspace: string,
  channel: Channel,
  sortedUntil: number,
): Write[] {
  const { id, platform } = channel
  const caps = statsCapsFor(platform)
  const past = accountPast(services, workspace, channel)
  const today = dayOf(services.clock.now())
  const since = (from: string) => past.posts.filter(({ at }) => at.slice(0, 10) >= from)
  const hasReach = caps.reach && reachApproval.approved

  const snapshot = {
    channelId: id,
    date: today,
    followers: past.followers[today],
    ...(platform === 'pinterest' && { monthlyViews: past.monthlyViews }),
    ...(caps.engagement && {
      periods: byPeriod(today, (from) => periodOf(since(from), hasReach)),
      insights: insightsOf(past.posts, sortedUntil),
      postCount: past.postCount,
      totals7d: past.totals7d,
      onlineFollowers: past.onlineFollowers,
    }),
    ...(hasReach && { avgReachPerPost: averageReach(since(daysBefore(30, today))) }),
  }
  const series = {
    kind: 'series',
    channelId: id,
    latestDate: today,
    followers: past.followers,
    ...(hasReach && { reach: past.reach }),
  }
  return [
    setRecord(pathIn(workspace, 'analytics', `${id}_${today}`), snapshot),
    setRecord(pathIn(workspace, 'analytics', `${id}_series`), series),
  ]
}

function periodOf(posts: AccountPost[], hasReach: boolean) {
  const best = [...posts].sort((a, b) => engagementOf([b]) - engagementOf([a])).slice(0, TOP_POSTS)
  return {
    posts: posts.length,
    engagement: engagementOf(posts),
    top: best.map((post) => shownPost(post, hasReach)),
    times: timesOf(posts),
  }
}

const shownPost = (post: AccountPost, hasReach: boolean): StatsPost => {
  const { text, at, likes, comments, reach, permalink, thumbnailUrl } = post
  return { text, at, likes, comments, permalink, thumbnailUrl, reach: hasReach ? reach : undefined }
}

const averageReach = (posts: AccountPost[]): number | undefined =>
  posts.length > 0 ? roundHalfUp(posts.reduce((sum, { reach }) => sum + reach, 0) / posts.length) : undefined
