/*
 * Shows a channel's header and then either its numbers or an explanation of why there are none.
 * The full tiles and charts need a platform that can share followers and also a snapshot.
 * Otherwise only the tile for the channel's own posts remains, below an error or a note where
 * numbers could be expected. `SharedNumbers` combines three sources: the row for the tiles and top
 * posts, the daily series for the lines, and the latest snapshot for the rest.
 */
import {
  type AnalyticsPeriod,
  type AnalyticsSeries,
  type AnalyticsSnapshot,
  daysBefore,
} from '../../../../../shared/channels/analytics.ts'
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'
import { type DayPoint, seriesPoints } from '../../../../../shared/channels/dayMaps.ts'
import { PLATFORM_COLORS, platformNameOf } from '../../../../../shared/channels/platform.ts'
import { ChannelAvatar } from '../../../components/channels/ChannelAvatar.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import type { Channel } from '../../../data/channels/channels.ts'
import { useT } from '../../../i18n/useT.ts'
import { BarChart } from './BarChart.tsx'
import { ChannelTiles, LastWeekTiles, OwnPosts } from './ChannelTiles.tsx'
import { ChartBlock, StatsNote } from './ChartBlock.tsx'
import { InsightCharts } from './InsightCharts.tsx'
import { LineChart } from './LineChart.tsx'
import { formatStat, formatStatDate, hourLabel, shortStatDate } from './statTexts.ts'
import { TopPostList } from './TopPostList.tsx'
import './ChannelDetail.css'

interface ChannelDetailProps {
  channel: Channel
  row: StatsRow
  latest: AnalyticsSnapshot | null
  /**
   * Null if nothing is stored for this channel. The reach line can then still use the days in the
   * snapshot.
   */
  series: Pick<AnalyticsSeries, 'followers' | 'reach'> | null
  /**
   * Shown only if there is no snapshot, so numbers that did load stay visible despite an error.
   */
  error?: Error | null
  days: AnalyticsPeriod
  today: string
  /**
   * Shown in place of missing reach numbers, such as "Reach needs Meta's approval." Empty for a platform that never
   * reports its reach.
   */
  reachNote?: string
}

export function ChannelDetail(props: ChannelDetailProps) {
  const { t } = useT()
  const { channel, row, latest, error, days } = props
  const { platform, name, avatarUrl } = channel
  const platformName = platformNameOf(platform)
  return (
    <article className="bm-stack bm-channel-detail">
      <header>
        <ChannelAvatar url={avatarUrl} platform={platform} size={40} />
        <div>
          <h3>{name || platformName}</h3>
          <p className="bm-small bm-muted">
            {platformName}
            {latest?.date && ` · ${t('stats.asOf', { date: formatStatDate(latest.date) })}`}
          </p>
        </div>
      </header>
      {row.caps.followers && latest ? (
        <SharedNumbers {...props} latest={latest} />
      ) : (
        <>
          {row.caps.followers &&
            (error ? (
              <Message tone="danger">{t('error.notLoaded')}</Message>
            ) : (
              <StatsNote>{t('stats.noSnapshot')}</StatsNote>
            ))}
          <div className="bm-kpis">
            <OwnPosts row={row} days={days} />
          </div>
        </>
      )}
      {row.caps.reason && (latest || !row.caps.followers) && (
        <section className="bm-stats-what">
          <h4>{t('stats.what')}</h4>
          <p>{t(row.caps.reason)}</p>
        </section>
      )}
    </article>
  )
}

/**
 * Rules out null for `latest`, which `ChannelDetail` checks before it renders `SharedNumbers`.
 */
interface SharedNumbersProps extends ChannelDetailProps {
  latest: AnalyticsSnapshot
}

function SharedNumbers(props: SharedNumbersProps) {
  const { t } = useT()
  const { channel, row, latest, series, days, today, reachNote } = props
  const { platform } = channel
  const { engagement, reach } = row.caps
  // `platform` is wider than the keys of the color map, so a platform without a color falls back
  // to the accent color.
  const color = PLATFORM_COLORS[platform as keyof typeof PLATFORM_COLORS] ?? 'var(--accent)'
  // Without a reach series, the snapshot's own days are turned into the same shape, a map from
  // date to value: `[{ date: '2026-09-22', value: 5 }]` becomes `{ '2026-09-22': 5 }`. If the
  // snapshot has none either, the map is empty and the note takes the chart's place.
  const reachByDay =
    series?.reach ?? Object.fromEntries(latest.reach?.map((day) => [day.date, day.value]) ?? [])
  // For 30 days up to Sep 23, this starts 29 days back, on Aug 25, which makes 30 days with today.
  // The follower line starts one day earlier, on Aug 24, because a change over 30 days needs the
  // count from before the first of them.
  const reachPoints = seriesPoints(reachByDay, daysBefore(Math.max(0, days - 1), today))
  return (
    <>
      <ChannelTiles row={row} latest={latest} days={days} today={today} reachNote={reachNote} />
      <ChartBlock title={t('stats.followerTrend')}>
        <LineChart
          points={seriesPoints(series?.followers, daysBefore(days, today)).map(toLinePoint)}
          color={color}
          label={t('stats.followerTrend')}
          empty={t('stats.lineWaits')}
        />
      </ChartBlock>
      {reach && (
        <ChartBlock title={t('stats.reachTrend')}>
          {reachPoints.length > 1 ? (
            <LineChart
              points={reachPoints.map(toLinePoint)}
              color={color}
              height={160}
              label={t('stats.reachTrend')}
            />
          ) : (
            <StatsNote>{reachNote || t('stats.lineWaits')}</StatsNote>
          )}
        </ChartBlock>
      )}
      <LastWeekTiles latest={latest} />
      <OnlineHours counts={latest.onlineFollowers} color={color} />
      {latest.insights && <InsightCharts insights={latest.insights} color={color} />}
      {engagement && (
        <ChartBlock title={t('stats.top')}>
          {row.top.length > 0 ? (
            <TopPostList posts={row.top.map((post) => ({ ...post, platform }))} showChannel={false} />
          ) : (
            <StatsNote>{t('stats.topEmpty')}</StatsNote>
          )}
        </ChartBlock>
      )}
    </>
  )
}

/**
 * Midnight in UTC keeps neighboring days exactly 24 hours apart in every time zone. With local
 * time, a switch to daylight saving would shift the points.
 */
const toLinePoint = ({ date, value }: DayPoint) => ({
  x: shortStatDate(date),
  // With the year, since a period can be a year long.
  title: formatStatDate(date),
  t: Date.parse(`${date}T00:00:00Z`),
  y: value,
})

interface OnlineHoursProps {
  /**
   * The position in the list is the hour, so an hour without followers needs a 0 to keep the later
   * ones in place.
   */
  counts?: number[]
  color: string
}

function OnlineHours({ counts = [], color }: OnlineHoursProps) {
  const { t } = useT()
  // The leading 0 covers an empty list, for which `Math.max()` would return -Infinity. A missing
  // list and `[0, 0]` thus both hide the chart together with its heading.
  if (Math.max(0, ...counts) === 0) return null
  const bars = counts.map((value, hour) => ({
    label: hourLabel(hour),
    value,
    valueText: t('analytics.followersOnline', { n: formatStat(value) }),
  }))
  return (
    <ChartBlock title={t('stats.onlineByHour')}>
      <BarChart bars={bars} color={color} label={t('stats.onlineByHour')} />
    </ChartBlock>
  )
}
