/*
 * Collects the statistics of a workspace's channels and stores them as one snapshot per channel
 * and day, one series per channel, and one record of the workspace's own published posts. A
 * member's refresh and the nightly job both go through `collectAnalytics`, which builds all the
 * writes first and then commits them. The numbers come from `simulateAccountHistory`. Days are
 * compared as `YYYY-MM-DD` text, whose alphabetical order is also the order in time.
 */
import {
  analyticsPeriods,
  daysBefore,
  formatUtcDay,
  type StatsPost,
} from '../../../shared/channels/analytics.ts'
import { type Channel, channelHealth, isDisconnected } from '../../../shared/channels/channelHealth.ts'
import { reachApproval, statsCapsFor } from '../../../shared/channels/channelStats.ts'
import type { ChannelOperations } from '../../../shared/channels/operations.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { roundHalfUp } from '../../../shared/roundHalfUp.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { findNextNight } from '../../nights.ts'
import { type AccountPost, simulateAccountHistory } from '../../platforms/simulateAccountHistory.ts'
import { listPublishedItems } from '../../publishing/publishedItem.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, requireMember } from '../call.ts'
import { buildInsights, findBestTimes, sumEngagement } from './insights.ts'

const TOP_POSTS = 5
/** A snapshot has a channel's numbers on one day. It is deleted after this many days, unless it is the newest. */
const SNAPSHOT_DAYS = 91

export const analytics = {
  refreshAnalytics(call) {
    const { workspace } = requireMember(call)
    return collectAnalytics(call, workspace)
  },
} satisfies Partial<OperationsOf<ChannelOperations>>

interface CollectedWorkspace {
  createdAt?: unknown
  /** When the nightly run last collected the numbers. */
  analyticsAt?: unknown
}

/**
 * The pattern matches the workspace's own record, such as `workspaces/w1`, but not the records
 * below it. A workspace without a usable time is counted from the present moment.
 */
export const analyticsJob = (services: Services): Job => ({
  path: /^workspaces\/[^/]+$/,
  dueAt({ analyticsAt, createdAt }: CollectedWorkspace) {
    const since = timestampMs(analyticsAt ?? createdAt) || services.clock.now()
    return findNextNight(since)
  },
  async run(workspace) {
    collectAnalytics(services, workspace, { isNightly: true })
  },
})

/** Writes all channels in one commit, so that no screen shows half of the new numbers. */
function collectAnalytics(
  services: Services,
  workspace: string,
  { isNightly = false } = {},
): { ok: number; failed: number } {
  const now = services.clock.now()
  const lastNight = services.records.get<CollectedWorkspace>(workspace)?.analyticsAt
  // Simulates that only the nightly run finds the topics of posts, such as `offer`. Until then, the statistics by topic
  // leave out new posts.
  const themesKnownUntil = isNightly ? now : timestampMs(lastNight)
  const channels = services.records.listIn(workspace, 'channels')
  // Channels that offer no follower statistics or are disconnected count as neither `ok` nor
  // `failed`.
  const withStatistics = channels.filter(
    (channel) => statsCapsFor(channel.platform).followers && !isDisconnected(channel),
  )
  // A channel that cannot be read gets no new snapshot or series, so its last numbers stay, and it
  // is counted as failed.
  const readable = withStatistics.filter((channel) => canReadAnalytics(channel, now))
  // Covers all channels, including those whose platform gives no statistics, because these counts
  // come from the workspace's own posts.
  const publishedCounts = Object.fromEntries(
    channels.map(({ id }) => [id, countPublishedPosts(services, workspace, id)]),
  )
  // Only the nightly run moves `analyticsAt`, from which `dueAt` counts. If a member's refresh
  // moved it too, it would postpone the next nightly run.
  services.records.commit([
    ...readable.flatMap((channel) => buildChannelWrites(services, workspace, channel, themesKnownUntil)),
    setRecord(recordPath(workspace, 'analytics', 'own'), { kind: 'own', channels: publishedCounts }),
    ...(isNightly ? [mergeRecord(workspace, { analyticsAt: new Date(now) })] : []),
    ...buildSnapshotDeletions(services, workspace, daysBefore(SNAPSHOT_DAYS, formatUtcDay(now))),
  ])
  return { ok: readable.length, failed: withStatistics.length - readable.length }
}

function buildSnapshotDeletions(
  { documents, records }: Services,
  workspace: string,
  firstKeptDay: string,
): Write[] {
  return Array.from(documents.collection(collectionPath(workspace, 'analytics'))).flatMap(({ path }) => {
    // Only the id of a snapshot ends with a day. Other records are kept.
    const [, channel, day = firstKeptDay] = /^(.*)_(\d{4}-\d\d-\d\d)$/.exec(path) ?? []
    // An id without a day gets `firstKeptDay`, which is not before itself, so that record stays.
    // For `instagram_2020-01-01`, the day is compared with `latestDate` in `instagram_series`,
    // which keeps the last snapshot of a channel that can no longer be read. The series is read
    // before the commit, so a snapshot that was the newest until now can go at the next collection
    // at the earliest.
    const isOutdated = day < firstKeptDay && records.get(`${channel}_series`)?.latestDate !== day
    return isOutdated ? { path, delete: true } : []
  })
}

/**
 * A missing status counts as active. An active channel is still unreadable if its health asks for
 * a new connection, for example because its token has expired.
 */
export const canReadAnalytics = (channel: Channel, now: number): boolean =>
  (channel.status ?? 'active') === 'active' && channelHealth(channel, now) !== 'reconnect'

function countPublishedPosts(
  services: Services,
  workspace: string,
  channelId: string,
): Record<string, number> {
  const today = formatUtcDay(services.clock.now())
  const days = listPublishedItems(services, workspace, channelId).map(([, item]) =>
    formatUtcDay(timestampMs(item.publishedAt)),
  )
  // The first day of a period is included.
  return mapPeriods(today, (from) => days.filter((day) => day >= from).length)
}

/**
 * Gives one entry per period: for 7 days, the key is `d7` and the value is computed from the day 7
 * days before `today`.
 */
const mapPeriods = <Value>(today: string, valueSince: (from: string) => Value) =>
  Object.fromEntries(analyticsPeriods.map((days) => [`d${days}`, valueSince(daysBefore(days, today))]))

function buildChannelWrites(
  services: Services,
  workspace: string,
  channel: Channel,
  themesKnownUntil: number,
): Write[] {
  const { id, platform } = channel
  const caps = statsCapsFor(platform)
  const history = simulateAccountHistory(services, workspace, channel)
  const today = formatUtcDay(services.clock.now())
  const postsSince = (from: string) => history.posts.filter(({ at }) => at.slice(0, 10) >= from)
  // Reach needs both a platform that offers it and the approval. This one flag decides over the
  // average, the series and the top posts, so they agree.
  const hasReach = caps.reach && reachApproval.approved

  // Spreading `false` adds nothing, so a number that the platform does not offer is missing from
  // the record altogether.
  const snapshot = {
    channelId: id,
    date: today,
    followers: history.followers[today],
    ...(platform === 'pinterest' && { monthlyViews: history.monthlyViews }),
    ...(caps.engagement && {
      periods: mapPeriods(today, (from) => summarizePeriod(postsSince(from), hasReach)),
      insights: buildInsights(history.posts, themesKnownUntil),
      postCount: history.postCount,
      totals7d: history.totals7d,
      onlineFollowers: history.onlineFollowers,
    }),
    ...(hasReach && { avgReachPerPost: averageReach(postsSince(daysBefore(30, today))) }),
  }
  // Replaced at each collection. `latestDate` must be the day in the snapshot's id, because the
  // newest snapshot is found, and spared from deletion, through it.
  const series = {
    kind: 'series',
    channelId: id,
    latestDate: today,
    followers: history.followers,
    ...(hasReach && { reach: history.reach }),
  }
  // The id has the day, so a second collection on the same day replaces the snapshot instead of
  // adding one.
  return [
    setRecord(recordPath(workspace, 'analytics', `${id}_${today}`), snapshot),
    setRecord(recordPath(workspace, 'analytics', `${id}_series`), series),
  ]
}

function summarizePeriod(posts: AccountPost[], hasReach: boolean) {
  // Sorts a copy, because `sort` would reorder the caller's array. Posts with equal engagement
  // keep their order.
  const best = [...posts].sort((a, b) => sumEngagement([b]) - sumEngagement([a])).slice(0, TOP_POSTS)
  return {
    posts: posts.length,
    engagement: sumEngagement(posts),
    top: best.map((post) => toStatsPost(post, hasReach)),
    times: findBestTimes(posts),
  }
}

/**
 * Picks the fields to store, so that the rest of the simulated post stays out of the snapshot.
 */
const toStatsPost = (post: AccountPost, hasReach: boolean): StatsPost => {
  const { text, at, likes, comments, reach, permalink, thumbnailUrl } = post
  return { text, at, likes, comments, permalink, thumbnailUrl, reach: hasReach ? reach : undefined }
}

/**
 * Without posts, the division would be 0 / 0 and give `NaN`, so the average is left undefined.
 * Reaches of 120 and 180 give 150.
 */
const averageReach = (posts: AccountPost[]): number | undefined =>
  posts.length > 0 ? roundHalfUp(posts.reduce((sum, { reach }) => sum + reach, 0) / posts.length) : undefined
