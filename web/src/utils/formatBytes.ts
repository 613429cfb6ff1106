/*
 * Writes a byte count in the largest unit that it reaches, in steps of 1024, with more decimals
 * for larger units.
 */
import { intlLocale } from '../i18n/intlLocale.ts'

const KIB = 1024
const MIB = KIB * 1024
const GIB = MIB * 1024

export function formatBytes(value: unknown): string {
  // Anything but a finite number counts as 0, so `undefined` reads "0 B".
  const bytes = typeof value === 'number' && Number.isFinite(value) ? value : 0
  if (bytes >= GIB) return `${formatDecimal(bytes / GIB, 2)} GB`
  if (bytes >= MIB) return `${formatDecimal(bytes / MIB, 1)} MB`
  if (bytes >= KIB) return `${Math.round(bytes / KIB)} KB`
  return `${bytes} B`
}

const formatDecimal = (amount: number, decimals: number): string =>
  amount.toLocaleString(intlLocale(), { minimumFractionDigits: decimals, maximumFractionDigits: decimals })
