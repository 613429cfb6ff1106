import { idOf, mapOf, normalizer, numberOf } from '../stored.ts'

/** What a campaign (`c_<id>`) or a page (`p_<id>`) has sold. The backend writes it. */
export interface SalesStat {
  sales?: number
  /** Currency code to amount in minor units. */
  revenue: Record<string, number>
  bookings?: number
}

export const normalizeSalesStat = normalizer<SalesStat>({
  sales: numberOf,
  revenue: (value) => mapOf(value, numberOf),
  bookings: numberOf,
})

/** Where what an e-mail sells is counted. Its links carry it too, so that a sale says where it comes from. */
export const campaignSalesKey = (campaignId: string): string => `c_${campaignId}`

export const campaignOfSalesKey = (key: string): string | undefined =>
  key.startsWith('c_') ? idOf(key.slice(2)) : undefined
