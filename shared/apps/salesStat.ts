import { createNormalizer, parseId, parseMap, parseNumber } from '../stored.ts'

/**
 * Sales and bookings through a campaign (record id `c_<id>`) or a landing page (`p_<id>`). Only the backend writes
 * them.
 */
export interface SalesStat {
  sales?: number
  /** Amounts by currency code, in minor units such as cents. */
  revenue: Record<string, number>
  bookings?: number
}

export const normalizeSalesStat = createNormalizer<SalesStat>({
  sales: parseNumber,
  revenue: (value) => parseMap(value, parseNumber),
  bookings: parseNumber,
})

export const campaignSalesKey = (campaignId: string): string => `c_${campaignId}`

export const pageSalesKey = (pageId: string): string => `p_${pageId}`

export function parseSalesKey(key: string): [collection: 'campaigns' | 'pages', id: string] | undefined {
  const id = parseId(key.slice(2))
  if (id && key.startsWith('c_')) return ['campaigns', id]
  return id && key.startsWith('p_') ? ['pages', id] : undefined
}
