import { mapOf, normalizer, numberOf } from '../stored.ts'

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
