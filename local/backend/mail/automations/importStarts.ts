import { DAY_MS } from '../../../../shared/durations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { findNextTime } from '../../../findNextTime.ts'
import type { RecordServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'

/** Limits how many imported people can start automations each day, because an import may have thousands. */
const MAX_STARTS_PER_DAY = 500

/**
 * The record's `taken` counts the starts on the day that ends at `dayEndsAt`, and those reserved for later days. For
 * example, 1200 starts fill that day, the next day, and 200 places of the third.
 */
const startsPath = (workspace: string) => recordPath(workspace, 'localMail', 'importStarts')

export function countReservedStarts({ records, clock }: RecordServices, workspace: string): number {
  const { dayEndsAt, taken = 0 } =
    records.get<{ dayEndsAt?: unknown; taken?: number }>(startsPath(workspace)) ?? {}
  const endsAt = parseDate(dayEndsAt)?.getTime() ?? 0
  const daysGone = Math.max(0, Math.ceil((clock.now() - endsAt) / DAY_MS))
  return Math.max(0, taken - daysGone * MAX_STARTS_PER_DAY)
}

export const countDaysUntilStart = (reservedStarts: number): number =>
  Math.floor(reservedStarts / MAX_STARTS_PER_DAY)

export const buildReservedStartsWrite = (
  { records, clock }: RecordServices,
  workspace: string,
  taken: number,
): Write =>
  setRecord(startsPath(workspace), { dayEndsAt: findNextMidnight(records, workspace, clock.now()), taken })

const findNextMidnight = (records: Records, workspace: string, now: number): Date =>
  findNextTime(now, timeZoneOf(records, workspace), { hour: 0, minute: 0 }, () => true)
