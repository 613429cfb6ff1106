import {
  type AnalyticsSnapshot,
  formatUtcDay,
  normalizeSnapshot,
} from '../../../shared/channels/analytics.ts'
import { type BestTimes, bestTimesAcrossChannels } from '../../../shared/channels/bestTimes.ts'
import type { Channel } from '../../../shared/channels/channelHealth.ts'
import { channelStatsRow } from '../../../shared/channels/channelStats.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import type { Records } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

/** If the channel has no analytics, the snapshot has only an `id`. */
export function readLatestAnalytics(
  records: Records,
  workspace: string,
  channelId: string,
): AnalyticsSnapshot {
  const path = recordPath(workspace, 'analytics', channelId)
  const day = parseTextOrEmpty(records.get(`${path}_series`)?.latestDate)
  return normalizeSnapshot(records.get(`${path}_${day}`), channelId)
}

/** Up to three hours of the week in which posts did better than average. Empty without recent analytics. */
export function bestSlots(
  { records, clock }: RecordServices,
  workspace: string,
  channels: Channel[],
): BestTimes['slots'] {
  const today = formatUtcDay(clock.now())
  const times = channels.flatMap((channel) => {
    const latest = readLatestAnalytics(records, workspace, channel.id)
    return channelStatsRow({ channel, latest, days: 90, today }).times ?? []
  })
  return bestTimesAcrossChannels(times).slots.filter(({ lift }) => lift > 1)
}
