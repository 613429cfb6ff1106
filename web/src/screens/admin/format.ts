/*
 * Formats numbers, money, shares, dates and ages for the admin screens. The locale is asked for on
 * each call, not once when the module loads. Missing numbers become 0, and missing dates become
 * empty text.
 */
import { formatMoney } from '../../../../shared/money.ts'
import { parseNumber } from '../../../../shared/stored.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'

export const formatNumber = (value?: unknown): string =>
  (parseNumber(value) ?? 0).toLocaleString(intlLocale())

/** `amount` is in the currency's smallest unit, such as cents. */
export const formatCurrency = (amount: number, currency: string): string =>
  formatMoney(amount, currency, intlLocale())

/**
 * Takes whole dollars, unlike `formatCurrency`.
 */
export const formatDollars = (amount = 0): string =>
  amount.toLocaleString(intlLocale(), { style: 'currency', currency: 'USD' })

/** `share` is between 0 and 1. Complaint rates need two decimals. */
export const formatPercent = (share = 0): string =>
  share.toLocaleString(intlLocale(), { style: 'percent', maximumFractionDigits: 2 })

/**
 * Returns a formatter for the given options. A time of 0 is treated as missing.
 */
const dateFormatter =
  (options: Intl.DateTimeFormatOptions) =>
  (time?: number): string =>
    time ? new Intl.DateTimeFormat(intlLocale(), options).format(time) : ''

const DAY = { year: 'numeric', month: 'short', day: 'numeric' } as const

export const formatShortDate = dateFormatter(DAY)
export const formatDateOnly = formatShortDate
export const formatDateAndTime = dateFormatter({
  ...DAY,
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
})

const HOUR_MINUTES = 60
const DAY_MINUTES = 24 * HOUR_MINUTES

/**
 * Minutes are rounded first, and the unit is chosen from the result: 90 minutes is 1.5 hours and
 * reads '2 h', while 1439 minutes still reads '24 h'. A time in the future reads '0 min'.
 */
export function ageText(time?: number): string {
  if (!time) return ''
  const minutes = Math.max(0, Math.round((Date.now() - time) / 60_000))
  if (minutes < HOUR_MINUTES) return `${minutes} min`
  if (minutes < DAY_MINUTES) return `${Math.round(minutes / HOUR_MINUTES)} h`
  return `${Math.round(minutes / DAY_MINUTES)} d`
}

export const formatAgo = ageText
