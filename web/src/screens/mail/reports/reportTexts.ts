/*
 * Turns shares and time windows into short texts that the report screens and the CSV export have
 * in common.
 */
import type { T } from '../../../i18n/useT.ts'

const DAY_HOURS = 24

export function reportPercent(part: number, whole: number): string | null {
  if (whole <= 0) return null
  const share = (part / whole) * 100
  // 1 of 16 is 6.25% and becomes "6.3%", while 1 of 8 is 12.5% and becomes "13%".
  const rounded = share >= 10 ? Math.round(share) : Math.round(share * 10) / 10
  return `${Math.min(100, rounded)}%`
}

/** `from` and `to` are hours since sending started. */
export function reportWindowLabel(t: T, from: number, to: number): string {
  if (from === 0 && to === 1) return t('mail.report.winFirst')
  if (to <= DAY_HOURS) return t('mail.report.winHours', { a: from, b: to })
  // Days count from 1, so hours 48 to 168 give 48 / 24 + 1 = 3 and 168 / 24 = 7: day 3 to 7.
  const a = Math.floor(from / DAY_HOURS) + 1
  const b = Math.round(to / DAY_HOURS)
  return a === b ? t('mail.report.winDay', { a }) : t('mail.report.winDays', { a, b })
}
