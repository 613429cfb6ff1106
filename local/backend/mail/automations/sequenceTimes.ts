import type { SequenceDelay, SequenceWindow } from '../../../../shared/mail/mailSequences.ts'
import { findDelayEnd } from '../../flows/findDelayEnd.ts'

/** A delay of one day ends at the same local time, even if the clocks change in between. */
export const endOfDelay = ({ n, unit }: SequenceDelay, from: number, zone: string): Date =>
  findDelayEnd({ amount: n, unit, between: null, weekdays: null }, from, zone) ?? new Date(from)

export function findNextSendingTime(window: SequenceWindow | null, now: number, zone: string): number {
  if (!window) return now
  const between = { from: hourOf(window.from), to: hourOf(window.to) }
  const wait = { amount: 0, unit: 'hours' as const, between, weekdays: window.days }
  return findDelayEnd(wait, now, zone)?.getTime() ?? now
}

const hourOf = (hour: number): string => `${String(hour).padStart(2, '0')}:00`
