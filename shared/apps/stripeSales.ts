import { createNormalizer, parseBoolean, parseMap, parseNumber } from '../stored.ts'

/**
 * Sales through the workspace's Stripe payment links. Only the backend writes this record. The Stripe key is stored
 * elsewhere.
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

export const normalizeStripeSales = createNormalizer<StripeSalesIntegration>({
  connected: (value) => parseBoolean(value) ?? false,
  livemode: (value) => parseBoolean(value) ?? false,
  revenue: (value) => parseMap(value, (month) => parseMap(month, parseNumber)),
  sales: (value) => parseMap(value, parseNumber),
  testSales: (value) => parseNumber(value) ?? 0,
})
