import type { T } from '../../../i18n/useT.ts'
import { formatStat } from './statTexts.ts'

/** An incomplete count is a lower bound, shown as "at least 12". Empty if unknown. */
export function formatCount(count: number | null, isComplete: boolean, t: T): string {
  const n = formatStat(count)
  return n && !isComplete ? t('stats.postsAtLeast', { n }) : n
}
