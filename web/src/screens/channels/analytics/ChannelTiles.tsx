import { type AnalyticsSnapshot, daysBefore } from '../../../../../shared/channels/analytics.ts'
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatCount } from './formatCount.ts'
import { ChangeLine, Kpi } from './Kpi.tsx'
import { formatStat } from './statTexts.ts'

interface OwnPostsProps {
  row: StatsRow
  days: number
}

export function OwnPosts({ row, days }: OwnPostsProps) {
  const { t } = useT()
  return (
    <Kpi label={t('stats.postsByBrindlemark')} value={formatStat(row.ownPosts)}>
      <p>{t('stats.inDays', { n: days })}</p>
    </Kpi>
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
  const followersTile = (
    <Kpi label={t('stats.followers')} value={formatStat(followers)}>
      <ChangeLine n={change} days={days} since={changeSince} from={daysBefore(days, today)} />
    </Kpi>
  )
  if (row.platform === 'pinterest') {
    return (
      <div className="bm-kpis">
        {followersTile}
        <Kpi label={t('stats.monthlyViews')} value={formatStat(latest.monthlyViews)} />
        <OwnPosts row={row} days={days} />
      </div>
    )
  }

  return (
    <div className="bm-kpis">
      {followersTile}
      <PostsTile row={row} allPosts={formatStat(latest.postCount)} />
      <Kpi label={t('stats.perPost')} value={formatStat(row.engagementPerPost)}>
        {sampledPosts !== null && sampledPosts > 0 && (
          <p>{t(findSampleTextKey(row), { n: formatStat(sampledPosts), days })}</p>
        )}
      </Kpi>
      <Kpi label={t('stats.reach')} value={formatStat(reachDaily)}>
        {reachDaily === null ? reachNote && <p>{reachNote}</p> : <p>{t('stats.reachSub')}</p>}
      </Kpi>
    </div>
  )
}

interface PostsTileProps {
  row: StatsRow
  /** The formatted number of all posts, not just of those in the period. Empty if unknown. */
  allPosts: string
}

function PostsTile({ row, allPosts }: PostsTileProps) {
  const { t } = useT()
  const { posts, postsComplete, ownPosts } = row
  return (
    <Kpi label={t('stats.postsInPeriod')} value={formatCount(posts, postsComplete, t)}>
      {allPosts && <p>{t('stats.totalPosts', { n: allPosts })}</p>}
      {!allPosts && ownPosts !== null && <p>{t('stats.postsSub', { n: formatStat(ownPosts) })}</p>}
    </Kpi>
  )
}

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
  if (profileViews === undefined && accountsEngaged === undefined) return null
  return (
    <div className="bm-kpis">
      <Kpi label={t('analytics.profileViews7d')} value={formatStat(profileViews)} />
      <Kpi label={t('analytics.accountsEngaged7d')} value={formatStat(accountsEngaged)} />
      <Kpi label={t('analytics.avgReach')} value={formatStat(latest.avgReachPerPost)} />
    </div>
  )
}
