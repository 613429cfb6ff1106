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

/** The same of a page. */
export const pageSalesKey = (pageId: string): string => `p_${pageId}`

/** The collection and the id of what a key stands for; undefined for what is no key. */
export function sellerOfSalesKey(key: string): [collection: 'campaigns' | 'pages', id: string] | undefined {
  const id = idOf(key.slice(2))
  if (id && key.startsWith('c_')) return ['campaigns', id]
  return id && key.startsWith('p_') ? ['pages', id] : undefined
}
