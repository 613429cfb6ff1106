import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'

type Ranked = Pick<StatsRow, 'followers' | 'name'>

/** The most followers first, then by name; what nobody counted comes last. */
export const compareRows = (a: Ranked, b: Ranked): number =>
  (b.followers ?? -1) - (a.followers ?? -1) || a.name.localeCompare(b.name)
