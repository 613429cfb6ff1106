/*
 * Stores each snooze as a record with an end time, under a hash of the item's key. `snooze` also
 * deletes expired records, so they don't pile up, but `isSnoozed` compares the times itself and
 * doesn't depend on that cleanup.
 */
import { WEEK_MS } from '../../../shared/durations.ts'
import { parseDate } from '../../../shared/stored.ts'
import { hashText } from '../../accounts/tokens.ts'
import { setRecord } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

const SNOOZES = 'localSnoozes'

const snoozePath = (key: string) => `${SNOOZES}/${hashText(key)}`

/** Hides a to-do item from all operators for a week. */
export function snooze({ records, clock }: RecordServices, key: string): void {
  const now = clock.now()
  // An unreadable `until` counts as 0 and thus as expired.
  const expired = records.list(SNOOZES).filter(({ until }) => (parseDate(until)?.getTime() ?? 0) <= now)
  records.commit([
    ...expired.map(({ id }) => ({ path: `${SNOOZES}/${id}`, delete: true as const })),
    setRecord(snoozePath(key), { until: new Date(now + WEEK_MS) }),
  ])
}

export const isSnoozed = ({ records, clock }: RecordServices, key: string): boolean =>
  (parseDate(records.get(snoozePath(key))?.until)?.getTime() ?? 0) > clock.now()
