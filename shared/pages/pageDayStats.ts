import { documentNormalizer, mapOf, numberOf, plainTextOf } from '../stored.ts'

/** What a live page counted on one day. The backend writes it. */
export interface PageDayStats {
  id: string
  /** In UTC, as "2026-05-31". */
  day: string
  views: number
  /** Taps by block and, within it, by what was tapped, as `collectLinkTargets` names them; "p" for a post. */
  clicks: Record<string, Record<string, number>>
}

export const normalizePageDayStats = documentNormalizer<PageDayStats>({
  day: plainTextOf,
  views: (value) => numberOf(value) ?? 0,
  clicks: (value) => mapOf(value, (items) => mapOf(items, numberOf)),
})
