import { documentId, limit, orderBy, query, where } from 'firebase/firestore'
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
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { useLive } from '../../services/useLive.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

type DaySeries = Pick<AnalyticsSeries, 'followers' | 'reach'>

export interface SocialStats {
  /** By channel id, as is `latest`. */
  series: Record<string, DaySeries>
  latest: Record<string, AnalyticsSnapshot>
  own: AnalyticsOwn | null
  /** The numbers are unknown, because they are still loading or the server has refused them. */
  loading: boolean
  error: Error | null
}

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
    { label: '[socialStats] listener', toItem: normalizeAnalyticsRecord, minCached: 0 },
  )
  const storedSeries: Record<string, AnalyticsSeries> = {}
  for (const record of records.items) {
    if (record?.kind === 'series' && record.channelId) storedSeries[record.channelId] = record
  }

  const newestIds = Object.values(storedSeries).flatMap(({ channelId, latestDate }) =>
    latestDate ? `${channelId}_${latestDate}` : [],
  )
  const newestNumbers = useGroupedListeners(
    newestListenerName(wsId),
    splitIntoGroups(newestIds.sort()),
    (ids, onNumbers, onError) => listenToSnapshots(wsId, ids, onNumbers, onError),
  )
  const dailyNumbers = useGroupedListeners(
    `${wsId}|daily`,
    channels
      .filter(({ id, platform }) => !records.loading && statsCapsFor(platform).followers && !storedSeries[id])
      .map(({ id }) => [id])
      .sort(),
    ([channelId = ''], onNumbers, onError) =>
      listenToDailySnapshots(wsId, channelId, days, onNumbers, onError),
    days,
  )

  const series: Record<string, DaySeries> = {}
  const latest: Record<string, AnalyticsSnapshot> = {}
  for (const numbers of [...dailyNumbers.items, ...newestNumbers.items]) {
    latest[numbers.channelId] = numbers.latest
    if (numbers.series) series[numbers.channelId] = numbers.series
  }
  return {
    series: { ...series, ...storedSeries },
    latest,
    own: records.items.findLast((record) => record?.kind === 'own') ?? null,
    // Known numbers stay visible while daily snapshots load.
    loading:
      !wsId ||
      records.loading ||
      newestNumbers.loading ||
      (dailyNumbers.loading && newestNumbers.items.length === 0),
    error: records.error ?? newestNumbers.error ?? dailyNumbers.error,
  }
}

interface ChannelNumbers {
  channelId: string
  latest: AnalyticsSnapshot
  series?: DaySeries
}

type OnNumbers = (numbers: ChannelNumbers[]) => void
type OnError = (error: Error) => void

/**
 * The last numbers by listener name. They are shown until newer ones have loaded, also when the screen is opened again.
 */
const lastNumbers = new Map<string, ChannelNumbers[]>()
const NO_NUMBERS: ChannelNumbers[] = []

const newestListenerName = (wsId: string) => `${wsId}|newest`

/** Runs one live listener for each group of ids, and returns new numbers only once all of them have answered. */
function useGroupedListeners(
  name: string,
  groups: string[][],
  listen: (ids: string[], onNumbers: OnNumbers, onError: OnError) => () => void,
  version: string | number = '',
): { items: ChannelNumbers[]; loading: boolean; error: Error | null } {
  const isNeeded = groups.length > 0
  const { answer } = useLive<{ items?: ChannelNumbers[]; error?: Error }>(
    isNeeded ? `${name}|${version}|${groups.join()}` : '',
    (deliver) => {
      const answers = new Map<string[], ChannelNumbers[]>()
      const unsubscribers = groups.map((ids) => {
        const onNumbers: OnNumbers = (numbers) => {
          answers.set(ids, numbers)
          if (answers.size < groups.length) return
          const items = [...answers.values()].flat()
          lastNumbers.set(name, items)
          deliver({ items })
        }
        const onError: OnError = (error) => {
          console.error('[socialStats] snapshot listener', error)
          answers.delete(ids)
          deliver({ error })
        }
        return listen(ids, onNumbers, onError)
      })
      return () => {
        for (const stop of unsubscribers) stop()
      }
    },
  )
  const items = isNeeded ? (answer?.items ?? lastNumbers.get(name)) : NO_NUMBERS
  return { items: items ?? NO_NUMBERS, loading: !items, error: answer?.error ?? null }
}

/** Firestore's limit for ids in one query. */
const MAX_IDS_IN_QUERY = 30

const splitIntoGroups = (ids: string[]): string[][] =>
  ids.length > 0 ? [ids.slice(0, MAX_IDS_IN_QUERY), ...splitIntoGroups(ids.slice(MAX_IDS_IN_QUERY))] : []

function listenToSnapshots(wsId: string, ids: string[], onNumbers: OnNumbers, onError: OnError): () => void {
  return subscribeWithGrace(
    query(wsCollection(wsId, 'analytics'), where(documentId(), 'in', ids)),
    ({ docs, size }, { timedOut }) => {
      // If the server can't be reached and the cache lacks some snapshots, the last numbers stay visible.
      if (timedOut && size < ids.length && lastNumbers.has(newestListenerName(wsId))) return
      onNumbers(
        docs.flatMap((document) => {
          const latest = normalizeSnapshot(document.data(), document.id)
          return latest.channelId ? { channelId: latest.channelId, latest } : []
        }),
      )
    },
    onError,
    // Waits for the server if the local cache lacks some of the snapshots.
    { name: `${wsId} ${ids}`, isEmpty: ({ size }) => size < ids.length },
  )
}

// The growth over 30 days is counted from the day before them, so 31 days are loaded. The backend keeps the snapshots
// of 91 days.
const dailyFallbackLimit = (days: number): number => Math.min(days, 90) + 1

function listenToDailySnapshots(
  wsId: string,
  channelId: string,
  days: AnalyticsPeriod,
  onNumbers: OnNumbers,
  onError: OnError,
): () => void {
  return subscribeWithGrace(
    query(
      wsCollection(wsId, 'analytics'),
      where('channelId', '==', channelId),
      orderBy('date', 'desc'),
      limit(dailyFallbackLimit(days)),
    ),
    ({ docs, empty }, { isKnown }) => {
      // An empty answer that the server has not confirmed may be incomplete.
      if (empty && !isKnown) return
      const snapshots = docs.map((document) => normalizeSnapshot(document.data(), document.id))
      const [latest] = snapshots.filter(({ date }) => date)
      onNumbers(latest ? [{ channelId, latest, series: foldDays(snapshots) }] : [])
    },
    onError,
    { name: `${wsId} ${channelId} ${days}` },
  )
}

/** Folds from the oldest snapshot to the newest, so that the newest values win. */
const foldDays = (snapshots: AnalyticsSnapshot[]) =>
  snapshots.reduceRight(
    (series, { date, ...numbers }) => (date ? foldDailySnapshot(series, { date, ...numbers }) : series),
    { followers: {}, reach: {} },
  )
