/*
 * Keeps running totals in one record per UTC day and adds up the latest of them. Writers get
 * increments to commit with their own changes, and the reader finds the same records through
 * `dayPath`.
 */
import { formatUtcDay } from '../../../../shared/channels/analytics.ts'
import { DAY_MS } from '../../../../shared/durations.ts'
import { parseNumber } from '../../../../shared/stored.ts'
import { incrementWrites } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'

/**
 * The collection with the totals of each UTC day, over all workspaces: e-mails sent, campaigns started, hard bounces
 * and complaints.
 */
const DAYS = 'localMailDays'

const NAMES = ['sent', 'campaigns', 'hard', 'complained'] as const

type MailDay = Record<(typeof NAMES)[number], number>

const dayPath = (time: number) => `${DAYS}/${formatUtcDay(time)}`

/**
 * Counts for the day of the call: a late bounce falls on the day it is reported, not the day its
 * mail was sent.
 */
export const mailDayWrites = ({ clock }: Pick<RecordServices, 'clock'>, added: Partial<MailDay>): Write[] =>
  incrementWrites(dayPath(clock.now()), added)

/**
 * Today counts as one of the `days`: 7 days on 10 May cover 4 to 10 May.
 */
export function sumMailDays({ records, clock }: RecordServices, days: number): MailDay {
  const stored = Array.from({ length: days }, (_, index) =>
    records.get(dayPath(clock.now() - index * DAY_MS)),
  )
  // A day without a record, or a record without this counter, adds 0.
  const sumOf = (name: keyof MailDay) => stored.reduce((sum, day) => sum + (parseNumber(day?.[name]) ?? 0), 0)
  return Object.fromEntries(NAMES.map((name) => [name, sumOf(name)])) as MailDay
}
