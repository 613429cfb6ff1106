import { startOf } from '../../../../shared/cutText.ts'
import { plainTextOf, recordOf, textsOf } from '../../../../shared/stored.ts'
import { capital } from '../../capital.ts'
import { dayNamedIn } from './dayNamedIn.ts'

/** A theme that the business comes back to. */
export interface Pillar {
  name: string
  /** 0 is Monday. */
  day?: number
}

/** A week has room for a few of them only. */
const MOST_PILLARS = 30

/** One per line; some are led by their day, as "Monday: before and after". */
export function pillarsOf(brand: unknown, days: Date[]): Pillar[] {
  const lines = wholeTextOf(recordOf(brand).pillars).split('\n', MOST_PILLARS)
  return lines.flatMap((line) => {
    const [, lead = '', rest = ''] = /^([^:–]+)(?:[:–]| - )(.+)$/.exec(line) ?? []
    const day = dayNamedIn(lead, days)
    const name = (day >= 0 ? rest : line).trim()
    return name ? [{ name: capital(name), ...(day >= 0 && { day }) }] : []
  })
}

/** The favourite ones, without their sign. */
export const hashtagsOf = (brand: unknown): string[] =>
  (wholeTextOf(recordOf(brand).hashtagSets).match(/#[\p{L}\p{N}_]+/gu) ?? []).map((tag) => tag.slice(1))

/** No business has more to say about itself than that. */
const LONGEST = 5000

/** A text, or the list of texts that older records hold. */
const wholeTextOf = (value: unknown): string =>
  startOf(Array.isArray(value) ? textsOf(value).join('\n') : plainTextOf(value), LONGEST)
