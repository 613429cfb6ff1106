/*
 * Turns the local date and time of a plan item into a moment, read in the given time zone.
 */
import { TZDate } from '@date-fns/tz'
import type { PlanItem } from '../../../../shared/manager/weekPlan.ts'

const DATE_AND_TIME = /^(\d{4})-(\d\d)-(\d\d) ([01]\d|2[0-3]):([0-5]\d)$/

/** Undefined if the date or the time is invalid, such as 30 February. */
export function parseLocalTime(
  { date, time }: Pick<PlanItem, 'date' | 'time'>,
  zone: string,
): Date | undefined {
  const [year, month, day, hour, minute] = DATE_AND_TIME.exec(`${date} ${time}`)?.slice(1).map(Number) ?? []
  if (!year || !month) return undefined
  const local = new TZDate(year, month - 1, day as number, hour as number, minute as number, zone)
  // Out-of-range values roll over: day 31 of April becomes 1 May, so the month no longer matches.
  return local.getMonth() === month - 1 ? new Date(local.getTime()) : undefined
}
