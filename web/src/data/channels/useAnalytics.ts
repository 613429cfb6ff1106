/*
 * Watches the daily analytics snapshots from a given day on and groups them by channel.
 */
import { orderBy, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import { type AnalyticsSnapshot, normalizeSnapshot } from '../../../../shared/channels/analytics.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/** The daily numbers since a day such as "2026-12-24", the newest first. `byChannel` has them by channel id. */
export function useAnalytics(wsId: string, sinceDate: string) {
  // The day is part of the key because the query depends on it.
  const live = useLiveList(
    wsId && `${wsId}|${sinceDate}`,
    () => query(wsCollection(wsId, 'analytics'), where('date', '>=', sinceDate), orderBy('date', 'desc')),
    { label: '[analytics] listener', toItem: normalizeSnapshot },
  )
  const byChannel = useMemo(() => {
    const snapshots: Partial<Record<string, AnalyticsSnapshot[]>> = {}
    // Keeps the order of the list: a/24, b/24, a/23 gives a: [24, 23] and b: [24].
    for (const snapshot of live.items) {
      // Snapshots without a channel id are gathered under the empty string.
      const { channelId = '' } = snapshot
      snapshots[channelId] = [...(snapshots[channelId] ?? []), snapshot]
    }
    return snapshots
  }, [live.items])
  return { ...live, byChannel }
}
