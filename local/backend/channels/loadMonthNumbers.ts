/*
 * Gathers the numbers for a workspace's report on one month. The month is first turned into a span
 * with calendar days, for follower counts, and moments in the workspace's time zone, for posts.
 * Each connected channel is then summarized from its platform history, if there is one, and the
 * posts published from the workspace. The follower counts per day and the top posts are combined
 * across channels at the end.
 */
import { TZDate } from '@date-fns/tz'
import {
  type AnalyticsSeries,
  type DayMap,
  daysBefore,
  formatUtcDay,
  type StatsPost,
} from '../../../shared/channels/analytics.ts'
import { type Channel, isDisconnected } from '../../../shared/channels/channelHealth.ts'
import { statsCapsFor } from '../../../shared/channels/channelStats.ts'
import { topPostsAcross } from '../../../shared/channels/channelTotals.ts'
import { type DayPoint, followerChange, seriesPoints } from '../../../shared/channels/dayMaps.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { zoneOf } from '../../../shared/workspaces/workspaces.ts'
import { simulateAccountHistory } from '../../platforms/simulateAccountHistory.ts'
import { listPublishedItems } from '../../publishing/publishedItem.ts'
import type { Services } from '../../services.ts'
import { canReadAnalytics } from './analytics.ts'
import type { ChannelMonth, MonthNumbers } from './renderReportPdf.ts'

const TOP_POSTS = 5

/**
 * The month has to look like `2024-02`, with two digits for the month, because it is compared as
 * text and extended with a day.
 */
export function loadMonthNumbers(services: Services, wsId: string, month: string): MonthNumbers {
  const { records, clock } = services
  const path = `workspaces/${wsId}`
  const workspace = records.readOrEmpty('workspaces', path)
  const timezone = zoneOf(workspace)
  const span = buildSpan(month, timezone)
  // Only channels with a history are added. One without follower numbers would otherwise leave no
  // day on which all counts are known.
  const followers: DayMap[] = []
  const connectedChannels = records.listIn(path, 'channels').filter((channel) => !isDisconnected(channel))
  const channels: ChannelMonth[] = []
  for (const channel of connectedChannels) {
    const history = loadPlatformHistory(services, path, channel, span)
    if (history) followers.push(history.followers)
    const ownPosts = listPublishedItems(services, path, channel.id).filter(([, { publishedAt }]) =>
      isWithin(span, timestampMs(publishedAt)),
    )
    channels.push(summarizeChannel(span, channel, history, ownPosts.length))
  }
  // An unknown number of followers sorts as -1, so it comes after a channel with 0, and ties go by
  // name. The sort changes `channels` itself, so `top` is picked from the sorted list.
  return {
    month,
    isSoFar: month === formatUtcDay(clock.now()).slice(0, 7),
    workspaceName: workspace.name ?? '',
    timezone,
    channels: channels.sort(
      (a, b) => (b.followers ?? -1) - (a.followers ?? -1) || a.name.localeCompare(b.name),
    ),
    followersByDay: sumByDay(followers),
    top: topPostsAcross(channels, TOP_POSTS),
  }
}

interface Span {
  /** The day before the month. The growth of the followers is measured from there. */
  fromDay: string
  /**
   * The last day of the month, which still belongs to it, unlike `end`.
   */
  toDay: string
  /** In milliseconds, like `end`. Both follow the workspace's time zone. */
  start: number
  /**
   * The first moment of the next month.
   */
  end: number
}

/**
 * For `2024-02` the days are 2024-01-31 and 2024-02-29. Months count from 0 in `Date.UTC`, so
 * `number` already means March there, and day 0 of March is the last day of February. In December,
 * 12 rolls over to January of the next year.
 */
function buildSpan(month: string, timezone: string): Span {
  const [year = 0, number = 0] = month.split('-').map(Number)
  return {
    fromDay: daysBefore(1, `${month}-01`),
    toDay: formatUtcDay(Date.UTC(year, number, 0)),
    start: new TZDate(year, number - 1, 1, timezone).getTime(),
    end: new TZDate(year, number, 1, timezone).getTime(),
  }
}

/**
 * The end is excluded, so a post at midnight between two months counts in just one of them.
 */
const isWithin = ({ start, end }: Span, time: number) => time >= start && time < end

interface PlatformHistory {
  followers: DayMap
  /** Missing if the likes and comments of the posts are unknown. */
  posts?: StatsPost[]
}

/**
 * Gives undefined if the platform has no follower numbers or if no day in the span has a known
 * count.
 */
function loadPlatformHistory(
  services: Services,
  workspace: string,
  channel: Channel,
  span: Span,
): PlatformHistory | undefined {
  const caps = statsCapsFor(channel.platform)
  if (!caps.followers) return undefined
  const history = simulateAccountHistory(services, workspace, channel)
  // While a channel has to be reconnected, its new numbers can't be read. The last known number of followers is
  // repeated for those days.
  const series = services.records.get<AnalyticsSeries>(
    recordPath(workspace, 'analytics', `${channel.id}_series`),
  )
  // The last day whose numbers can be read. Without a stored series it is an empty string, which
  // sorts before all dates, so no day counts as read.
  const lastDay = canReadAnalytics(channel, services.clock.now()) ? span.toDay : (series?.latestDate ?? '')
  const days = Object.entries(history.followers).flatMap(([day, count]): [string, number][] => {
    // With 2024-05-10 as the last day, the 9th keeps its own count and the 12th gets that of the
    // 10th. Days are compared as text, which works because year, month and day come in that order.
    const known = day <= lastDay ? count : history.followers[lastDay]
    return day >= span.fromDay && day <= span.toDay && known !== undefined ? [[day, known]] : []
  })
  if (days.length === 0) return undefined
  // Posts are given only if at least the first day of the month could be read. Undefined means
  // that they are unknown, while an empty list means that there were none.
  return {
    followers: Object.fromEntries(days),
    posts:
      caps.engagement && lastDay > span.fromDay
        ? history.posts.filter(({ at }) => isWithin(span, Date.parse(at)) && at.slice(0, 10) <= lastDay)
        : undefined,
  }
}

function summarizeChannel(
  { fromDay }: Span,
  { id, platform, name = '' }: Channel,
  history: PlatformHistory | undefined,
  ownPosts: number,
): ChannelMonth {
  const { now, change } = followerChange(history?.followers, fromDay)
  const posts = history?.posts
  // Unknown likes or comments give null, so that they can be told apart from a real 0.
  const sum = (count: 'likes' | 'comments') =>
    posts ? posts.reduce((all, post) => all + post[count], 0) : null
  // `posts` is the larger of the two counts and not their sum: 12 in the history and 5 published
  // from here give 12. Without a history, the workspace's own count stands alone.
  return {
    channelId: id,
    platform,
    name,
    followers: now,
    change,
    posts: Math.max(posts?.length ?? 0, ownPosts),
    ownPosts,
    likes: sum('likes'),
    comments: sum('comments'),
    top: posts ?? [],
  }
}

/** Leaves out days on which a channel's number of followers is unknown, because the sum would be too low there. */
const sumByDay = ([first, ...otherChannels]: DayMap[]): DayPoint[] =>
  seriesPoints(first)
    .filter(({ date }) => otherChannels.every((map) => map[date] !== undefined))
    .map(({ date, value }) => ({
      date,
      value: otherChannels.reduce((all, map) => all + (map[date] ?? 0), value),
    }))
