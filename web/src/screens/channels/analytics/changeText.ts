import type { T } from '../../../i18n/useT.ts'
import { formatSigned, formatStatDate } from './statTexts.ts'

export interface Change {
  n: number
  days: number
  /** The day from which `n` is measured. Differs from `from` if there is no number for that day. */
  since: string | null
  /** The date `days` days ago. */
  from: string
  /** Whether the channels' changes are measured from different days. `since` is then the earliest of them. */
  mixed?: boolean
}

/** Returns "+12 in 30 days", or "+12 since Sep 20, 2026" if not all is measured from the day `from`. */
export function changeText({ n, days, since, from, mixed = false }: Change, t: T): string {
  const change = formatSigned(n)
  return !since || (since === from && !mixed)
    ? t('stats.changeIn', { n: change, days })
    : t('stats.changeSince', { n: change, date: formatStatDate(since) })
}
