import { startOf } from '../../../../shared/cutText.ts'
import { plainTextOf, recordOf, textsOf } from '../../../../shared/stored.ts'
import { capital } from '../../capital.ts'
import { dayNamedIn } from './dayNamedIn.ts'

/** A recurring theme of the brand, such as "tips for home care". */
export interface Pillar {
  name: string
  /** The theme's day of the week: 0 is Monday. */
  day?: number
}

/** Enough for any week. More lines are ignored. */
const MOST_PILLARS = 30

/** Parses the brand's themes, one per line. A line may begin with a day: "Monday: before and after". */
export function pillarsOf(brand: unknown, days: Date[]): Pillar[] {
  const lines = wholeTextOf(recordOf(brand).pillars).split('\n', MOST_PILLARS)
  return lines.flatMap((line) => {
    const [, lead = '', rest = ''] = /^([^:–]+)(?:[:–]| - )(.+)$/.exec(line) ?? []
    const day = dayNamedIn(lead, days)
    const name = (day >= 0 ? rest : line).trim()
    return name ? [{ name: capital(name), ...(day >= 0 && { day }) }] : []
  })
}

/** The brand's favourite hashtags, without "#". */
export const hashtagsOf = (brand: unknown): string[] =>
  (wholeTextOf(recordOf(brand).hashtagSets).match(/#[\p{L}\p{N}_]+/gu) ?? []).map((tag) => tag.slice(1))

/** Characters that are read of each field. */
const LONGEST = 5000

/** Older records hold a list of texts instead of one text. */
const wholeTextOf = (value: unknown): string =>
  startOf(Array.isArray(value) ? textsOf(value).join('\n') : plainTextOf(value), LONGEST)
