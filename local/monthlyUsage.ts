/*
 * Keeps one record of counters per workspace and month key. Both functions take the key from the
 * clock, so a new month starts from zero without a reset.
 */
import { formatMonthKey } from '../shared/monthKey.ts'
import { recordPath } from '../shared/recordPath.ts'
import { parseNumber } from '../shared/stored.ts'
import { incrementWrites } from './documents/records.ts'
import type { Write } from './documents/writes.ts'
import type { RecordServices } from './services.ts'

/** A post counts once in `published`, however many channels it goes to. */
const COUNTERS = ['published', 'xPosts', 'emailsSent'] as const

type MonthlyUsage = Record<(typeof COUNTERS)[number], number>

const usagePath = (workspace: string, now: number) => recordPath(workspace, 'usage', formatMonthKey(now))

/**
 * Nothing is counted until the caller commits the returned writes.
 */
export const buildUsageWrites = (
  { clock }: Pick<RecordServices, 'clock'>,
  workspace: string,
  added: Partial<MonthlyUsage>,
): Write[] => incrementWrites(usagePath(workspace, clock.now()), added)

export function usageOf({ records, clock }: RecordServices, workspace: string): MonthlyUsage {
  const stored = records.get(usagePath(workspace, clock.now()))
  // A missing record, or a counter that was never raised, reads as 0.
  return Object.fromEntries(COUNTERS.map((name) => [name, parseNumber(stored?.[name]) ?? 0])) as MonthlyUsage
}
