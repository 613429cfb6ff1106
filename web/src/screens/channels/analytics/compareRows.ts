/*
 * Sorts rows by followers, largest first, with unknown counts after 0 and ties by name.
 */
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'

type SortableRow = Pick<StatsRow, 'followers' | 'name'>

export const compareRows = (a: SortableRow, b: SortableRow): number =>
  (b.followers ?? -1) - (a.followers ?? -1) || a.name.localeCompare(b.name)
