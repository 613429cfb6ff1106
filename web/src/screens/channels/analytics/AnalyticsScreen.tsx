/*
 * Shows the statistics of the connected channels for a period that the member picks, and lets them
 * refresh the numbers. AnalyticsScreen holds the period, the outcome of the last refresh and the
 * error, and loads channels and statistics. Statistics then decides between an empty state, a
 * loading or error view and the cards. For the cards it turns each channel into one row, sorts the
 * rows and derives the totals, top posts and best times from them.
 */
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { isWaiting } from '../../../services/listState.ts'
import '../../../i18n/analyticsTexts.ts'
import { ChartNoAxesColumn, RefreshCw } from 'lucide-react'
import { useState } from 'react'
import {
  type AnalyticsPeriod,
  analyticsPeriods,
  daysBefore,
  formatUtcDay,
} from '../../../../../shared/channels/analytics.ts'
import { bestTimesAcrossChannels } from '../../../../../shared/channels/bestTimes.ts'
import { isDisconnected } from '../../../../../shared/channels/channelHealth.ts'
import { channelStatsRow, reachApproval, statsCapsFor } from '../../../../../shared/channels/channelStats.ts'
import { channelTotals, topPostsAcross } from '../../../../../shared/channels/channelTotals.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { refreshAnalytics } from '../../../data/channels/analytics.ts'
import { type Channel, useChannels } from '../../../data/channels/channels.ts'
import { type SocialStats, useSocialStats } from '../../../data/channels/useSocialStats.ts'
import { useT } from '../../../i18n/useT.ts'
import { AllChannelsCard } from './AllChannelsCard.tsx'
import './AnalyticsScreen.css'
import { ChannelSection } from './ChannelSection.tsx'
import { compareRows } from './compareRows.ts'
import { MonthlyReportControls } from './MonthlyReportControls.tsx'
import { longStatDate } from './statTexts.ts'

export function AnalyticsScreen() {
  const { t } = useT()
  const wsId = useWorkspace().current?.id ?? ''
  const [days, setDays] = useState<AnalyticsPeriod>(30)
  // An empty text means that there is nothing to report, and no badge is drawn.
  const [refreshResult, setRefreshResult] = useState({ text: '', tone: '' })
  const { error, fail, attempt } = useAttempt()
  const list = useChannels(wsId)
  // Filtered once here, so that disconnected channels are missing from the statistics, the totals
  // and the check that enables the refresh button alike.
  const channels = list.items.filter((channel) => !isDisconnected(channel))
  const stats = useSocialStats(wsId, { channels, days })

  // The badge tells how the last refresh went, so it is taken away along with the old period.
  function pick(period: AnalyticsPeriod) {
    setDays(period)
    setRefreshResult({ text: '', tone: '' })
    fail(undefined)
  }

  // The old badge is cleared first. If the request fails, only the error remains, and not an
  // earlier success next to it.
  function refresh() {
    setRefreshResult({ text: '', tone: '' })
    return attempt(async () => {
      // With 3 channels refreshed and 1 failed, the badge gives both numbers in the warning tone.
      // If both are 0, it says that there was nothing to refresh, in the normal tone.
      const { ok, failed } = await refreshAnalytics({ wsId })
      setRefreshResult({
        text:
          ok || failed
            ? t('analytics.refreshed', { ok, failed: `, ${failed || 0}` })
            : t('analytics.nothingToRefresh'),
        tone: failed ? 'warn' : 'ok',
      })
    })
  }

  // The element with the status role stays in the page even when empty, because screen readers
  // announce changes inside a live region more reliably than a region that has just appeared. The
  // report controls get the same attempt, so their failures share the error message above.
  return (
    <>
      <PageHeader
        help="analytics"
        title={t('analytics.title')}
        subtitle={t('analytics.subtitle')}
        actions={
          <div className="bm-analytics-actions">
            <PressedTabs
              label={t('analytics.title')}
              className="bm-social-tabs"
              value={days}
              tabs={analyticsPeriods.map((period) => ({
                value: period,
                text: t('analytics.days', { n: period }),
              }))}
              onChange={pick}
            />
            <BusyButton
              icon={<RefreshCw size={18} aria-hidden />}
              disabled={channels.length === 0}
              onClick={refresh}
            >
              {t('analytics.refresh')}
            </BusyButton>
            {channels.length > 0 && <MonthlyReportControls wsId={wsId} attempt={attempt} />}
          </div>
        }
      />
      <div className="bm-analytics-status">
        {error && <Message tone="danger">{error}</Message>}
        <span role="status">
          {refreshResult.text && (
            <span className={`bm-badge bm-badge-${refreshResult.tone}`}>{refreshResult.text}</span>
          )}
        </span>
      </div>
      <LoadingOrError list={{ ...list, loading: isWaiting(list) }}>
        <Statistics channels={channels} stats={stats} days={days} onRefresh={refresh} />
      </LoadingOrError>
    </>
  )
}

interface StatisticsProps {
  channels: Channel[]
  stats: SocialStats
  days: AnalyticsPeriod
  /**
   * The same refresh as in the header, so its result appears in the status line there.
   */
  onRefresh: () => Promise<void>
}

/**
 * The early returns depend on their order: no channels, then loading or a failure without numbers,
 * then nothing collected yet. The cards come last and can rely on at least one channel.
 */
function Statistics({ channels, stats, days, onRefresh }: StatisticsProps) {
  const { t } = useT()
  // Fixed, so that the period doesn't move at midnight while the screen is open.
  const [today] = useState(() => formatUtcDay(Date.now()))
  const { series, latest, own, loading, error } = stats
  const icon = <ChartNoAxesColumn size={20} />
  if (channels.length === 0) {
    return <EmptyState icon={icon} title={t('analytics.noChannelsTitle')} text={t('stats.noChannelsText')} />
  }
  // Either source is enough: the workspace's own figures or a series for at least one channel.
  const hasNumbers = own !== null || Object.keys(series).length > 0
  // A failure replaces the cards only if there is nothing to show. Otherwise they stay, and the
  // stats object with its error is passed on to ChannelSection.
  if (loading || (error && !hasNumbers)) return <LoadingOrError list={stats} />
  // If none of the platforms shares numbers, the cards below explain why, so show them even without statistics.
  if (!hasNumbers && channels.some(({ platform }) => statsCapsFor(platform).followers)) {
    // Reached only if at least one channel's platform has follower numbers, so offering a refresh
    // makes sense.
    return (
      <EmptyState
        icon={icon}
        title={t('analytics.emptyTitle')}
        text={t('analytics.emptyText')}
        action={
          <BusyButton className="bm-btn bm-btn-primary" onClick={onRefresh}>
            {t('analytics.refresh')}
          </BusyButton>
        }
      />
    )
  }

  // Keeps each channel next to its row, so that sorting can't separate them. The flag ownKnown
  // distinguishes a channel without an entry from figures that aren't known at all. Sorting in
  // place is harmless because map has just created the array.
  const entries = channels
    .map((channel) => ({
      channel,
      row: channelStatsRow({
        channel,
        latest: latest[channel.id],
        series: series[channel.id],
        own: own?.channels[channel.id],
        ownKnown: own !== null,
        days,
        today,
      }),
    }))
    .sort((a, b) => compareRows(a.row, b.row))
  const rows = entries.map(({ row }) => row)
  // Two reasons for missing reach: it is approved but there are no numbers yet, or the approval is
  // pending since the given date.
  const reachNote = reachApproval.approved
    ? t('stats.reachMissing')
    : t('stats.reachPending', { date: longStatDate(reachApproval.requestedOn) })

  // Only active rows with times count towards the best times, as flatMap drops the empty arrays of
  // the others. The first card gets the reach note only if some platform can report reach, while
  // ChannelSection gets it regardless.
  return (
    <>
      <AllChannelsCard
        rows={rows}
        totals={channelTotals(rows)}
        top={topPostsAcross(rows)}
        best={bestTimesAcrossChannels(rows.flatMap(({ active, times }) => (active && times) || []))}
        days={days}
        from={daysBefore(days, today)}
        reachNote={rows.some(({ caps }) => caps.reach) ? reachNote : ''}
      />
      <ChannelSection entries={entries} stats={stats} days={days} today={today} reachNote={reachNote} />
    </>
  )
}
