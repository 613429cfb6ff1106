/*
 * Builds the rows of number tiles for a single channel. Numbers are formatted first, and an empty
 * text makes the tile say that there is no data. `ChannelTiles` has a short row for Pinterest and
 * a longer one for other platforms. `OwnPosts` also works alone, for a channel without shared
 * numbers, and `LastWeekTiles` adds a row that depends on the snapshot's seven-day totals.
 */
import { type AnalyticsSnapshot, daysBefore } from '../../../../../shared/channels/analytics.ts'
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatCount } from './formatCount.ts'
import { ChangeLine, Kpi } from './Kpi.tsx'
import { formatStat } from './statTexts.ts'

interface DetailKpiProps {
  label: string
  /** Empty if unknown. */
  value: string
  /** A line below the number. */
  sub?: string | false
}

/**
 * A `sub` that is false or empty adds no paragraph, so callers can pass `condition && text`.
 */
const DetailKpi = ({ sub, ...kpi }: DetailKpiProps) => <Kpi {...kpi}>{sub && <p>{sub}</p>}</Kpi>

interface OwnPostsProps {
  row: StatsRow
  days: number
}

export function OwnPosts({ row, days }: OwnPostsProps) {
  const { t } = useT()
  return (
    <DetailKpi
      label={t('stats.postsByBrindlemark')}
      value={formatStat(row.ownPosts)}
      sub={t('stats.inDays', { n: days })}
    />
  )
}

interface ChannelTilesProps extends OwnPostsProps {
  latest: AnalyticsSnapshot
  today: string
  reachNote?: string
}

export function ChannelTiles({ row, latest, days, today, reachNote }: ChannelTilesProps) {
  const { t } = useT()
  const { followers, change, changeSince, sampledPosts, reachDaily } = row
  // The change may cover less than the period, so the line gets both the day it really starts and
  // the day the period starts.
  const followersTile = (
    <Kpi label={t('stats.followers')} value={formatStat(followers)}>
      <ChangeLine n={change} days={days} since={changeSince} from={daysBefore(days, today)} />
    </Kpi>
  )
  // This row has no tile for posts in the period, which would otherwise mention the own posts, so
  // they get their own tile.
  if (row.platform === 'pinterest') {
    return (
      <div className="bm-kpis">
        {followersTile}
        <DetailKpi label={t('stats.monthlyViews')} value={formatStat(latest.monthlyViews)} />
        <OwnPosts row={row} days={days} />
      </div>
    )
  }

  // The line below the engagement needs a known sample of at least one post. A reach of null shows
  // the note instead of the usual explanation, while a reach of 0 still counts as a number.
  return (
    <div className="bm-kpis">
      {followersTile}
      <PostsTile row={row} allPosts={formatStat(latest.postCount)} />
      <DetailKpi
        label={t('stats.perPost')}
        value={formatStat(row.engagementPerPost)}
        sub={
          sampledPosts !== null &&
          sampledPosts > 0 &&
          t(findSampleTextKey(row), { n: formatStat(sampledPosts), days })
        }
      />
      <DetailKpi
        label={t('stats.reach')}
        value={formatStat(reachDaily)}
        sub={reachDaily === null ? reachNote : t('stats.reachSub')}
      />
    </div>
  )
}

interface PostsTileProps {
  row: StatsRow
  /** The formatted number of all posts, not just of those in the period. Empty if unknown. */
  allPosts: string
}

/**
 * The line below names the number of all posts if it is known, and only otherwise how many went
 * out through Brindlemark. If both are unknown, there is no line.
 */
function PostsTile({ row, allPosts }: PostsTileProps) {
  const { t } = useT()
  const { posts, postsComplete, ownPosts } = row
  return (
    <DetailKpi
      label={t('stats.postsInPeriod')}
      value={formatCount(posts, postsComplete, t)}
      sub={
        allPosts
          ? t('stats.totalPosts', { n: allPosts })
          : ownPosts !== null && t('stats.postsSub', { n: formatStat(ownPosts) })
      }
    />
  )
}

/**
 * An incomplete sample gets the text about the newest posts whatever its size. Only a complete one
 * distinguishes a single post from several.
 */
function findSampleTextKey({ engagementComplete, sampledPosts }: StatsRow) {
  if (!engagementComplete) return 'stats.fromNewest'
  return sampledPosts === 1 ? 'stats.fromRange1' : 'stats.fromRange'
}

interface LastWeekTilesProps {
  latest: AnalyticsSnapshot
}

export function LastWeekTiles({ latest }: LastWeekTilesProps) {
  const { t } = useT()
  const { profileViews, accountsEngaged } = latest.totals7d ?? {}
  // Undefined means that the snapshot lacks the total, null that its value is unknown. With 12
  // profile views and null accounts, the row shows and the second tile says that there is no data.
  // If both are undefined, the average reach disappears with them.
  if (profileViews === undefined && accountsEngaged === undefined) return null
  return (
    <div className="bm-kpis">
      <DetailKpi label={t('analytics.profileViews7d')} value={formatStat(profileViews)} />
      <DetailKpi label={t('analytics.accountsEngaged7d')} value={formatStat(accountsEngaged)} />
      <DetailKpi label={t('analytics.avgReach')} value={formatStat(latest.avgReachPerPost)} />
    </div>
  )
}
