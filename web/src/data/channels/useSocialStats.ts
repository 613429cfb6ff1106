/*
 * Combines three live sources into one set of numbers per channel. The `series` and `own` records
 * load first and decide the rest: each series names its newest snapshot, which is then listened
 * to, and channels without a series get a query over their daily snapshots. `useNumbers` runs both
 * groups of listeners and withholds partial answers, keeping the last complete ones in the
 * module-level `latestNumbers`. The hook then merges everything, with stored series taking
 * precedence over folded ones.
 */
import { limit, orderBy, query, where } from 'firebase/firestore'
import {
  type AnalyticsOwn,
  type AnalyticsPeriod,
  type AnalyticsSeries,
  type AnalyticsSnapshot,
  normalizeAnalyticsRecord,
  normalizeSnapshot,
} from '../../../../shared/channels/analytics.ts'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { statsCapsFor } from '../../../../shared/channels/channelStats.ts'
import { foldDailySnapshot } from '../../../../shared/channels/dayMaps.ts'
import { combineListStates, isWaiting, type ListState } from '../../services/listState.ts'
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { useLive } from '../../services/useLive.ts'
import { type LiveList, useLiveList } from '../../services/useLiveList.ts'
import { wsCollection, wsDocument } from '../../services/wsRecords.ts'

type DaySeries = Pick<AnalyticsSeries, 'followers' | 'reach'>

export interface SocialStats extends ListState {
  /** By channel id, as is `latest`. */
  series: Record<string, DaySeries>
  latest: Record<string, AnalyticsSnapshot>
  own: AnalyticsOwn | null
}

/**
 * `channels` is needed only for the fallback to daily snapshots; without it, just channels with a
 * series record have numbers.
 */
interface SocialStatsOptions {
  channels?: Channel[]
  days?: AnalyticsPeriod
}

/** A channel's numbers by day come from its `series` record or, if that is missing, from its daily snapshots. */
export function useSocialStats(
  wsId: string,
  { channels = [], days = 30 }: SocialStatsOptions = {},
): SocialStats {
  const records = useLiveList(
    wsId,
    () => query(wsCollection(wsId, 'analytics'), where('kind', 'in', ['series', 'own'])),
    { label: '[socialStats] listener', toItem: normalizeAnalyticsRecord },
  )
  // The waiting state replaces the list's own `loading`, both for the fallback below and for the
  // combined state.
  const recordsState = { ...records, loading: isWaiting(records) }
  const storedSeries: Record<string, AnalyticsSeries> = {}
  for (const record of records.items) {
    // Records without a channel id are skipped, and a later record for the same channel replaces
    // an earlier one.
    if (record?.kind === 'series' && record.channelId) storedSeries[record.channelId] = record
  }

  // Snapshot ids join channel and day: channel "a" with latest date "2026-09-22" gives
  // "a_2026-09-22". A series without a latest date starts no listener.
  const newestIds = Object.values(storedSeries).flatMap(({ channelId, latestDate }) =>
    latestDate ? `${channelId}_${latestDate}` : [],
  )
  const newestNumbers = useNumbers(`${wsId}|newest`, newestIds, (id, ...handlers) =>
    listenToSnapshot(wsId, id, ...handlers),
  )
  // While the records are loading, every channel would seem to lack a series, so none is listed
  // until then.
  const channelsWithoutSeries = channels.filter(
    ({ id, platform }) => !recordsState.loading && statsCapsFor(platform).followers && !storedSeries[id],
  )
  // `days` is the version, not part of the name: a new period restarts the queries, while the
  // numbers of the old one stay on show.
  const dailyNumbers = useNumbers(
    `${wsId}|daily`,
    channelsWithoutSeries.map(({ id }) => id),
    (id, ...handlers) => listenToDailySnapshots(wsId, id, days, ...handlers),
    days,
  )

  const series: Record<string, DaySeries> = {}
  const latest: Record<string, AnalyticsSnapshot> = {}
  // Newest numbers come last and win. Both lists can hold the same channel while daily numbers
  // from an earlier set of channels are still on show.
  for (const numbers of [...dailyNumbers.items, ...newestNumbers.items]) {
    latest[numbers.channelId] = numbers.latest
    if (numbers.series) series[numbers.channelId] = numbers.series
  }
  return {
    ...combineListStates(recordsState, newestNumbers, dailyNumbers),
    series: { ...series, ...storedSeries },
    latest,
    own: records.items.findLast((record) => record?.kind === 'own') ?? null,
  }
}

interface ChannelNumbers {
  channelId: string
  latest: AnalyticsSnapshot
  series?: DaySeries
}

/**
 * Undefined means that the listener has answered but has no numbers, which still counts towards
 * completeness.
 */
type OnNumbers = (numbers: ChannelNumbers | undefined) => void
type OnError = (error: Error) => void

const NO_NUMBERS: LiveList<ChannelNumbers> = { items: [], loading: false, error: null }

/** By the name of the numbers, such as "w1|newest". */
const latestNumbers = new Map<string, LiveList<ChannelNumbers>>()

/**
 * Runs one live listener for each id, and returns new numbers only once all of them have answered. Until then, the
 * earlier numbers of the same name stay.
 */
function useNumbers(
  name: string,
  unsortedIds: string[],
  listen: (id: string, onNumbers: OnNumbers, onError: OnError) => () => void,
  version: string | number = '',
): LiveList<ChannelNumbers> {
  // Sorted so that the same ids in another order give the same key and do not restart the
  // listeners.
  const ids = unsortedIds.toSorted()
  const { answer } = useLive<LiveList<ChannelNumbers>>(
    ids.length > 0 ? `${name}|${version}|${ids.join()}` : '',
    (deliver) => {
      // Holds an entry for each id that has answered, even if its value is undefined; the size is
      // therefore the number of answers.
      const numbersById = new Map<string, ChannelNumbers | undefined>()
      let lastError: Error | null = null
      const setNumbers = (id: string, numbers: ChannelNumbers | undefined) => {
        numbersById.set(id, numbers)
        const items = [...numbersById.values()].filter((one) => one !== undefined)
        // With two ids, the first answer stops here and the second delivers both. Later updates
        // pass at once, since the size stays at two. The ids must be distinct: a repeated one
        // would count once and keep the size too low.
        if (numbersById.size < ids.length) return
        const numbersOfAll = { items, loading: false, error: lastError }
        // Stored under the name without version and ids, so the next set of listeners can fall
        // back on it.
        latestNumbers.set(name, numbersOfAll)
        deliver(numbersOfAll)
      }
      const stops = ids.map((id) =>
        listen(
          id,
          (numbers) => setNumbers(id, numbers),
          (error) => {
            console.error('[socialStats] snapshot listener', error)
            lastError = error
            // A failed listener counts as answered, so one channel's error does not hold back the
            // others. Its earlier numbers are dropped.
            setNumbers(id, undefined)
          },
        ),
      )
      return () => {
        for (const stop of stops) stop()
      }
    },
  )
  // Checked before the remembered numbers, which would otherwise reappear for channels no longer
  // asked for.
  if (ids.length === 0) return NO_NUMBERS
  // In order: the answer of the current listeners, the last complete one of this name, and loading
  // only if there has been none.
  return answer ?? latestNumbers.get(name) ?? { ...NO_NUMBERS, loading: true }
}

/**
 * Delivers no `series`, because the ids come from stored series records, which already hold the
 * numbers by day.
 */
const listenToSnapshot = (wsId: string, id: string, onNumbers: OnNumbers, onError: OnError): (() => void) =>
  subscribeWithGrace(
    wsDocument(wsId, 'analytics', id),
    (snapshot) => {
      const latest = normalizeSnapshot(snapshot.data(), id)
      // Without a channel id there is nothing to file the numbers under, so this answers undefined
      // rather than staying silent and blocking the rest.
      onNumbers(latest.channelId ? { channelId: latest.channelId, latest } : undefined)
    },
    onError,
  )

// The growth over 30 days is counted from the day before them, so 31 days are loaded. The backend keeps the snapshots
// of 91 days.
const dailyFallbackLimit = (days: number): number => Math.min(days, 90) + 1

/**
 * One query serves both results: the newest dated snapshot becomes `latest`, and all dated ones
 * are folded into a series that stands in for the missing record.
 */
const listenToDailySnapshots = (
  wsId: string,
  channelId: string,
  days: AnalyticsPeriod,
  onNumbers: OnNumbers,
  onError: OnError,
): (() => void) =>
  subscribeWithGrace(
    query(
      wsCollection(wsId, 'analytics'),
      where('channelId', '==', channelId),
      orderBy('date', 'desc'),
      limit(dailyFallbackLimit(days)),
    ),
    ({ docs }) => {
      const snapshots = docs.map((document) => normalizeSnapshot(document.data(), document.id))
      // The query sorts by date descending, so the first one left is the newest.
      const [latest] = snapshots.filter(({ date }) => date)
      // With no dated snapshot, `latest` is undefined and so is the whole answer.
      onNumbers(latest && { channelId, latest, series: foldDays(snapshots) })
    },
    onError,
  )

/** Folds from the oldest snapshot to the newest, so that the newest values win. */
const foldDays = (snapshots: AnalyticsSnapshot[]) =>
  snapshots.reduceRight(
    (series, { date, ...numbers }) => (date ? foldDailySnapshot(series, { date, ...numbers }) : series),
    { followers: {}, reach: {} },
  )
