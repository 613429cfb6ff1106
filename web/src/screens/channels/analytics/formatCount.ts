import type { T } from '../../../i18n/useT.ts'
import { formatStat } from './statTexts.ts'

/** Formats a count, as "at least 12" if it is a lower bound. Empty if unknown. */
export function formatCount(count: number | null, isComplete: boolean, t: T): string {
  const n = formatStat(count)
  return n && !isComplete ? t('stats.postsAtLeast', { n }) : n
}
