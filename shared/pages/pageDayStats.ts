import { createDocumentNormalizer, parseMap, parseNumber, parseTextOrEmpty } from '../stored.ts'

export interface PageDayStats {
  id: string
  /** A UTC date, such as "2026-05-31". */
  day: string
  views: number
  /** Taps by block id and then by item id. */
  clicks: Record<string, Record<string, number>>
}

export const normalizePageDayStats = createDocumentNormalizer<PageDayStats>({
  day: parseTextOrEmpty,
  views: (value) => parseNumber(value) ?? 0,
  clicks: (value) => parseMap(value, (items) => parseMap(items, parseNumber)),
})
