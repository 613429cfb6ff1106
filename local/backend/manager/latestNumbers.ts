import { type AnalyticsSnapshot, normalizeSnapshot } from '../../../shared/channels/analytics.ts'
import { plainTextOf } from '../../../shared/stored.ts'
import type { Records } from '../../documents/records.ts'

/** The newest numbers of a channel; without any, nothing in it is known. */
export function latestNumbers(records: Records, workspace: string, channelId: string): AnalyticsSnapshot {
  const path = `${workspace}/analytics/${channelId}`
  const day = plainTextOf(records.get(`${path}_series`)?.latestDate)
  return normalizeSnapshot(records.get(`${path}_${day}`), channelId)
}
