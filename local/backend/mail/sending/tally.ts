import { HOUR_MS } from '../../../../shared/durations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'

/** The time windows of a report, in hours after the sending began. */
export const TALLY_WINDOWS = [
  [0, 1],
  [1, 6],
  [6, 24],
  [24, 48],
  [48, 168],
  [168, 720],
] as const

type TallyCount =
  'delivered' | 'opens' | 'autoOpens' | 'clicks' | 'soft' | 'unsubs' | 'unsubsOneClick' | 'unsubsLink'

export type TallyCounts = Partial<Record<TallyCount, number>>

export interface Tally {
  /** The clicks on each link, by its key in the campaign's `links`. */
  perLink?: Record<string, number>
  /** Counts by index in `TALLY_WINDOWS`. Events after the last window are at "-1". */
  windows?: Record<string, TallyCounts>
}

export const tallyPath = (campaignPath: string): string => recordPath(campaignPath, 'campaigns/tally', 'all')

/**
 * To subtract an event that was already counted, such as the delivery of an e-mail that bounced, pass a negative count
 * and the `hoursSince` of that event. Then the same window changes.
 */
export function buildTallyWrite(
  campaignPath: string,
  hoursSince: number,
  counts: TallyCounts,
  linkKey?: string,
): Write {
  const windowIndex = String(TALLY_WINDOWS.findIndex(([, to]) => hoursSince < to))
  return incrementRecord(tallyPath(campaignPath), [
    ...Object.entries(counts).map(([name, by]) => ({ path: ['windows', windowIndex, name], by })),
    ...(linkKey ? [{ path: ['perLink', linkKey], by: 1 }] : []),
  ])
}

export const hoursBetween = (from: Date | undefined, now: number): number =>
  from ? (now - from.getTime()) / HOUR_MS : 0
