import { parseTextOrEmpty, parseTexts, toRecord } from '../../../../shared/stored.ts'
import { truncate } from '../../../../shared/truncate.ts'
import { findNamedDay } from '../../ai/findNamedDay.ts'
import { capitalize } from '../../capitalize.ts'

/** A recurring theme of the brand, such as "tips for home care". */
export interface Pillar {
  name: string
  /** The theme's day of the week: 0 is Monday. */
  day?: number
}

const MAX_PILLARS = 30

/** Parses the brand's themes, one per line. A line may begin with a day: "Monday: before and after". */
export function parsePillars(brand: unknown, days: Date[]): Pillar[] {
  const lines = readText(toRecord(brand).pillars).split('\n', MAX_PILLARS)
  return lines.flatMap((line) => {
    const [, lead = '', rest = ''] = /^([^:–]+)(?:[:–]| - )(.+)$/.exec(line) ?? []
    const day = findNamedDay(lead, days)
    const name = (day >= 0 ? rest : line).trim()
    return name ? [{ name: capitalize(name), ...(day >= 0 && { day }) }] : []
  })
}

/** Without the "#". */
export const parseHashtags = (brand: unknown): string[] =>
  (readText(toRecord(brand).hashtagSets).match(/#[\p{L}\p{N}_]+/gu) ?? []).map((tag) => tag.slice(1))

const MAX_LENGTH = 5000

/** Older records have a list of texts instead of one text. */
const readText = (value: unknown): string =>
  truncate(Array.isArray(value) ? parseTexts(value).join('\n') : parseTextOrEmpty(value), MAX_LENGTH)
