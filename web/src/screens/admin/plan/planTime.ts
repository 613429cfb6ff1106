import { parseNumber } from '../../../../../shared/stored.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { PLAN_MONTHS } from './scenarios.ts'

/** The months of Brindlemark's own growth plan begin at midnight UTC. */

/** November 2026. As in `Date`, `month` counts from 0. */
const PLAN_START = { year: 2026, month: 10 }

/** The number of the plan's month, from 1 to 24. Returns 0 before the plan begins, and 25 after it ends. */
export function planMonthIndex(time: number): number {
  const date = new Date(time)
  const month = (date.getUTCFullYear() - PLAN_START.year) * 12 + date.getUTCMonth() - PLAN_START.month + 1
  return Math.min(Math.max(month, 0), PLAN_MONTHS + 1)
}

export const isInPlan = (month: number): boolean => month >= 1 && month <= PLAN_MONTHS

export const planMonthStart = (month: number): number =>
  Date.UTC(PLAN_START.year, PLAN_START.month + month - 1)

const formatUtcDate = (time: number, options: Intl.DateTimeFormatOptions): string =>
  new Intl.DateTimeFormat(intlLocale(), { ...options, timeZone: 'UTC' }).format(time)

export const planMonthLabel = (month: number): string =>
  formatUtcDate(planMonthStart(month), { month: 'short', year: '2-digit' })

export const formatWeekStart = (time: number): string =>
  formatUtcDate(time, { year: 'numeric', month: 'short', day: 'numeric' })

export const formatPlanDollars = (amount: unknown): string =>
  `$${Math.round(parseNumber(amount) ?? 0).toLocaleString(intlLocale())}`
