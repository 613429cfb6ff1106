import { flagOf, mapOf, normalizer, numberOf } from '../stored.ts'

/** What a workspace sells through its Stripe payment links. The backend writes it, and keeps the key elsewhere. */
export interface StripeSalesIntegration {
  connected: boolean
  /** False: the key is for tests. */
  livemode: boolean
  /** By month and currency code, in minor units. */
  revenue: Record<string, Record<string, number>>
  /** Purchases by month. */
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
