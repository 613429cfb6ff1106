/*
 * Serves sample revenue figures and keeps one record per month that holds them with the time of
 * their last refresh. `getRevenue` rewrites the current month's record when it is ten minutes old
 * or when forced, and `listRevenueMonths` lists the records in the order of their ids.
 */
import type { AdminRevenue } from '../../../shared/admin/overview.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { formatMonthKey } from '../../../shared/monthKey.ts'
import { parseDate } from '../../../shared/stored.ts'
import { type Records, setRecord } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

const MONTHS = 'localRevenue'
const CACHE_MS = 10 * 60_000

export const listRevenueMonths = (records: Records) =>
  records.list(MONTHS).sort((a, b) => a.id.localeCompare(b.id))

/** The local backend has no payment service, so these figures are made up. */
const SAMPLE = {
  mrr: { usd: 48_900, sek: 1_249_000 },
  payingCustomers: 61,
  newThisMonth: 7,
  cancelledThisMonth: 2,
  pastDue: 1,
}

const NOBODY_PAYS: Record<MainLanguage, string> = {
  en: 'nobody pays in this copy of Brindlemark. They are sample figures.',
  sv: 'ingen betalar i den här kopian av Brindlemark. Det är exempelsiffror.',
}

export function getRevenue(
  { records, clock }: RecordServices,
  language: MainLanguage,
  isForced: boolean,
): AdminRevenue {
  const now = clock.now()
  const path = `${MONTHS}/${formatMonthKey(now)}`
  // Without a record for this month the time is 0, so the first call of a month refreshes.
  const refreshedAt = parseDate(records.get(path)?.at)?.getTime() ?? 0
  const isRefreshed = isForced || now - refreshedAt >= CACHE_MS
  if (isRefreshed) records.commit([setRecord(path, { ...SAMPLE, at: new Date(now) })])
  // A call 4 minutes after a refresh stores nothing and returns the earlier time as `at`.
  return { ...SAMPLE, at: isRefreshed ? now : refreshedAt, stale: true, error: NOBODY_PAYS[language] }
}
