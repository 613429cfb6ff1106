import { addToRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'

const HOUR_MS = 3_600_000

/** In hours after the sending began. The last one takes all that comes later. */
export const TALLY_WINDOWS = [
  [0, 1],
  [1, 6],
  [6, 24],
  [24, 48],
  [48, 168],
  [168, 720],
] as const

type WindowCount = 'delivered' | 'opens' | 'clicks' | 'unsubs'

/** What has become of a campaign's mails. A missing number is 0. */
export interface Tally extends Partial<Record<Exclude<TallyCount, WindowCount>, number>> {
  /** By the keys of the links. */
  perLink?: Record<string, number>
  /** By their place in `TALLY_WINDOWS`. */
  windows?: Record<string, Partial<Record<WindowCount, number>>>
}

type TallyCount = WindowCount | 'autoOpens' | 'soft' | 'unsubsOneClick' | 'unsubsLink'

export const tallyPath = (campaign: string): string => `${campaign}/tally/all`

/** Counts more of each. What belongs to a time counts in its window alone. */
export function tallyWrite(
  campaign: string,
  hoursSince: number,
  counts: Partial<Record<TallyCount, number>>,
  linkKey?: string,
): Write {
  const index = TALLY_WINDOWS.findIndex(([, to]) => hoursSince < to)
  const place = String(index === -1 ? TALLY_WINDOWS.length - 1 : index)
  const isTimed = (name: string) => ['delivered', 'opens', 'clicks', 'unsubs'].includes(name)
  const changes = Object.entries(counts).map(([name, by]) => ({
    path: isTimed(name) ? ['windows', place, name] : [name],
    by,
  }))
  return addToRecord(tallyPath(campaign), [
    ...changes,
    ...(linkKey ? [{ path: ['perLink', linkKey], by: 1 }] : []),
  ])
}

export const hoursBetween = (from: Date | undefined, now: number): number =>
  from ? (now - from.getTime()) / HOUR_MS : 0
