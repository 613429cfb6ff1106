import { flagOf, mapOf, normalizer, numberOf } from '../stored.ts'

/**
 * Sales through the workspace's Stripe payment links. Only the backend writes this record. The key is stored elsewhere.
 */
export interface StripeSalesIntegration {
  connected: boolean
  /** False if the key is for test payments. */
  livemode: boolean
  /** Amounts by month and currency code, in minor units such as cents. */
  revenue: Record<string, Record<string, number>>
  /** The number of purchases per month. */
  sales: Record<string, number>
  testSales: number
}

export const normalizeStripeSales = normalizer<StripeSalesIntegration>({
  connected: (value) => flagOf(value) ?? false,
  livemode: (value) => flagOf(value) ?? false,
  revenue: (value) => mapOf(value, (month) => mapOf(month, numberOf)),
  sales: (value) => mapOf(value, numberOf),
  testSales: (value) => numberOf(value) ?? 0,
})
