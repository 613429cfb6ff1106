/*
 * Lays out the figures for all channels together: the totals, the top posts beside the best times,
 * and a table that compares the channels. Everything arrives already computed, so the code here
 * only chooses texts and formats. Throughout the totals, null stands for a number that isn't
 * known, which is shown differently from a real 0.
 */
import type { BestTimes } from '../../../../../shared/channels/bestTimes.ts'
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'
import type { ChannelPost, StatsTotals } from '../../../../../shared/channels/channelTotals.ts'
import { useT } from '../../../i18n/useT.ts'
import { BestTimesCard } from './BestTimesCard.tsx'
import { CompareTable } from './CompareTable.tsx'
import { formatCount } from './formatCount.ts'
import { ChangeLine, Kpi } from './Kpi.tsx'
import { formatStat } from './statTexts.ts'
import { TopPostList } from './TopPostList.tsx'

interface AllChannelsCardProps {
  /**
   * The table gets the rows in this order, which the analytics screen has already sorted.
   */
  rows: StatsRow[]
  totals: StatsTotals
  top: ChannelPost[]
  best: BestTimes
  days: number
  /**
   * The start of the period, which the analytics screen derives from days and the current UTC day.
   */
  from: string
  /** Explains why there are no reach numbers yet. Empty if none of the connected platforms shares any. */
  reachNote: string
}

export function AllChannelsCard({ rows, totals, top, best, days, from, reachNote }: AllChannelsCardProps) {
  const { t } = useT()
  return (
    <>
      <section className="bm-card bm-stack">
        <div>
          <h2>{t('stats.overview')}</h2>
          <p className="bm-secondary">{t('stats.overviewText', { n: days })}</p>
        </div>
        <TotalsRow totals={totals} days={days} from={from} reachNote={reachNote} />
      </section>
      <div className="bm-analytics-pair">
        <section className="bm-card bm-stack">
          <div>
            <h2>{t('stats.top')}</h2>
            <p className="bm-secondary">{t('stats.topText', { n: days })}</p>
          </div>
          {top.length > 0 ? <TopPostList posts={top} /> : <p className="bm-muted">{t('stats.topEmpty')}</p>}
        </section>
        <BestTimesCard best={best} />
      </div>
      <section className="bm-card bm-stack">
        <h2>{t('stats.compare')}</h2>
        <CompareTable rows={rows} days={days} from={from} />
      </section>
    </>
  )
}

type TotalsRowProps = Pick<AllChannelsCardProps, 'totals' | 'days' | 'from' | 'reachNote'>

/**
 * Each figure has its own rule for missing data, because a platform may share some numbers and not
 * others. Followers at 0 still show the change line, for example, while null leaves out everything
 * below the figure.
 */
function TotalsRow({ totals, days, from, reachNote }: TotalsRowProps) {
  const { t } = useT()
  const { followers, followersChannels, ownPosts, engagementPerPost, engagementRate, reachDaily } = totals
  // Both texts about engagement per post take these values. Which of them is used depends on
  // whether the engagement total is complete.
  const perPost = { n: formatStat(engagementPerPost), posts: formatStat(totals.engagementPosts) }
  // Engagement has three cases: an unknown total gets an explanation, a known total with an
  // average gets the average, and a known total without one gets no line. The rate leaves its
  // value empty when unknown, so that no lone percent sign appears. For reach, the note can be an
  // empty string, so the fallback to the general text needs || and wouldn't work with ??.
  return (
    <div className="bm-kpis">
      <Kpi label={t('stats.followers')} value={formatStat(followers)}>
        {followers !== null && (
          <>
            <ChangeLine
              n={totals.change}
              days={days}
              since={totals.changeSince}
              from={from}
              mixed={totals.changeMixed}
            />
            <p>
              {followersChannels === 1
                ? t('stats.followersSub1')
                : t('stats.followersSub', { n: followersChannels })}
            </p>
          </>
        )}
      </Kpi>
      <Kpi label={t('stats.posts')} value={formatCount(totals.posts, totals.postsComplete, t)}>
        {ownPosts !== null && <p>{t('stats.postsSub', { n: formatStat(ownPosts) })}</p>}
      </Kpi>
      <Kpi label={t('stats.engagement')} value={formatCount(totals.engagement, totals.engagementComplete, t)}>
        {totals.engagement === null ? (
          <p>{t('stats.noEngagement')}</p>
        ) : (
          engagementPerPost !== null && (
            <p>{t(totals.engagementComplete ? 'stats.engagementSub' : 'stats.engagementNewest', perPost)}</p>
          )
        )}
      </Kpi>
      <Kpi
        label={t('stats.rate')}
        value={engagementRate === null ? '' : `${formatStat(engagementRate, undefined, 2)}%`}
      >
        <p>{t('stats.rateSub')}</p>
      </Kpi>
      <Kpi label={t('stats.reach')} value={formatStat(reachDaily)}>
        <p>{reachDaily === null ? reachNote || t('stats.noReach') : t('stats.reachSub')}</p>
      </Kpi>
    </div>
  )
}
