import type { InsightBucket, StatsInsights } from '../../../../../shared/channels/analytics.ts'
import { knownText } from '../../../i18n/knownText.ts'
import type { T } from '../../../i18n/useT.ts'
import { formatStat, hourLabel, weekdayNames } from './statTexts.ts'

/**
 * A theme with fewer posts is ignored. Posts with and without a call to action are compared only if there are this many
 * of each.
 */
const INSIGHT_MIN_POSTS = 3
/**
 * The best theme is mentioned only if its posts get, on average, at least `INSIGHT_RATIO` times as many likes and
 * comments as those of the worst theme. Posts with and without a call to action must differ as much.
 */
const INSIGHT_RATIO = 1.2

export function insightLines(insights: StatsInsights, t: T): string[] {
  return [
    describeBestTime(insights, t),
    describeBestType(insights, t),
    describeBestLength(insights, t),
    describeBestTheme(insights, t),
    describeCallToAction(insights, t),
  ].filter((line) => line !== undefined)
}

export const bucketName = (group: 'type' | 'len' | 'theme', label: string, t: T): string =>
  knownText(t, `analytics.${group}.${label}`, label)

function describeBestTime({ overall = 0, bestSlots, byWeekday }: StatsInsights, t: T): string | undefined {
  const names = weekdayNames(t)
  // Even the best time may be no better than the average.
  const aboveAverage = bestSlots.filter(({ avg }) => avg > overall)
  if (aboveAverage.length > 0) {
    const slots = aboveAverage.map(({ weekday, hour }) => `${names[weekday]} ${hourLabel(hour)}`)
    return t('analytics.insightSlots', { slots: slots.join(', ') })
  }
  const days = byWeekday.slice(0, names.length)
  const best = findBest(days)
  return best && t('analytics.insightDay', { day: names[days.indexOf(best)], n: formatStat(best.avg) })
}

function describeBestType({ byType, overall }: StatsInsights, t: T): string | undefined {
  const [top] = byType
  if (!top || byType.length < 2) return undefined
  return t('analytics.insightType', {
    type: bucketName('type', top.label, t),
    x: formatStat(overall ? top.avg / overall : 1),
  })
}

function describeBestLength({ byLength }: StatsInsights, t: T): string | undefined {
  const best = findBest(byLength)
  if (!best || byLength.filter(({ count }) => count > 0).length < 2) return undefined
  return t('analytics.insightLength', { len: bucketName('len', best.label, t) })
}

function describeBestTheme({ byTheme }: StatsInsights, t: T): string | undefined {
  const themes = byTheme.filter(({ count }) => count >= INSIGHT_MIN_POSTS)
  const [best, worst] = [themes[0], themes.at(-1)]
  if (!best || !worst || worst.avg <= 0 || best.avg / worst.avg < INSIGHT_RATIO) return undefined
  return t('analytics.insightTheme', {
    theme: bucketName('theme', best.label, t),
    x: formatStat(best.avg / worst.avg),
    other: bucketName('theme', worst.label, t),
  })
}

function describeCallToAction({ byCta }: StatsInsights, t: T): string | undefined {
  const [withCta, withoutCta] = ['with', 'without'].map((label) =>
    byCta.find((bucket) => bucket.label === label && bucket.count >= INSIGHT_MIN_POSTS && bucket.avg > 0),
  )
  if (!withCta || !withoutCta) return undefined
  const ratio = withCta.avg / withoutCta.avg
  if (ratio >= INSIGHT_RATIO) return t('analytics.insightCtaMore', { x: formatStat(ratio) })
  if (ratio <= 1 / INSIGHT_RATIO) return t('analytics.insightCtaLess', { x: formatStat(1 / ratio) })
  return undefined
}

const findBest = (buckets: InsightBucket[]): InsightBucket | undefined =>
  buckets
    .filter(({ count }) => count > 0)
    .reduce<InsightBucket | undefined>(
      (best, bucket) => (best && best.avg >= bucket.avg ? best : bucket),
      undefined,
    )
