import type { T } from '../../../i18n/useT.ts'
import { formatStat } from './statTexts.ts'

/** A count that may be a lower bound; empty when nobody knows it. */
export function countText(count: number | null, isComplete: boolean, t: T): string {
  const n = formatStat(count)
  return n && !isComplete ? t('stats.postsAtLeast', { n }) : n
}
