import type { T } from '../../../i18n/useT.ts'
import { formatSigned, formatStatDate } from './statTexts.ts'

export interface Change {
  n: number
  days: number
  /** The day that it is measured from. */
  since: string | null
  /** The day that the period begins with. */
  from: string
  /** Whether the channels' changes are measured from different days. */
  mixed?: boolean
}

/** Names the day that a change is measured from where the period's length would claim too much. */
export function changeText({ n, days, since, from, mixed = false }: Change, t: T): string {
  const change = formatSigned(n)
  return !since || (since === from && !mixed)
    ? t('stats.changeIn', { n: change, days })
    : t('stats.changeSince', { n: change, date: formatStatDate(since) })
}
