/*
 * Turns averages per weekday, hour, theme and post type into short sentences and bar charts. Both
 * come from the same insights: `insightLines` writes the sentences, and `BucketChart` draws each
 * group. The groups label their buckets differently, so each passes its own `nameOf`: weekdays go
 * by position, hours by the number in the label, themes and types by a looked-up name.
 */
import type { InsightBucket, StatsInsights } from '../../../../../shared/channels/analytics.ts'
import { useT } from '../../../i18n/useT.ts'
import { BarChart } from './BarChart.tsx'
import { ChartBlock, StatsNote } from './ChartBlock.tsx'
import { bucketName, insightLines } from './insightLines.ts'
import { hourLabel, weekdayNames } from './statTexts.ts'

interface InsightChartsProps {
  insights: StatsInsights
  color: string
}

export function InsightCharts({ insights, color }: InsightChartsProps) {
  const { t } = useT()
  const { byWeekday, byHour, byTheme, byType } = insights
  // Each sentence is also its React key, so no two may be equal.
  const lines = insightLines(insights, t)
  // The number of names also limits the weekday buckets, since any further ones would have no
  // name.
  const weekdays = weekdayNames(t)
  // Themes and types need two buckets, as a single bar has nothing to compare with. One theme
  // therefore shows neither the chart nor the note.
  return (
    <>
      {lines.length > 0 && (
        <ul className="bm-insights">
          {lines.map((line) => (
            <li key={line}>{line}</li>
          ))}
        </ul>
      )}
      <div className="bm-chart-pair">
        <BucketChart
          title={t('stats.byWeekday')}
          buckets={byWeekday.slice(0, weekdays.length)}
          nameOf={(_, index) => weekdays[index] ?? ''}
          color={color}
        />
        <BucketChart
          title={t('stats.byHour')}
          buckets={byHour}
          nameOf={({ label }) => hourLabel(Number(label))}
          color={color}
        />
      </div>
      {byTheme.length === 0 && <StatsNote>{t('analytics.themesPending')}</StatsNote>}
      {byTheme.length > 1 && (
        <BucketChart
          title={t('stats.byTheme')}
          buckets={byTheme}
          nameOf={({ label }) => bucketName('theme', label, t)}
          color={color}
          height={170}
        />
      )}
      {byType.length > 1 && (
        <BucketChart
          title={t('stats.byType')}
          buckets={byType}
          nameOf={({ label }) => bucketName('type', label, t)}
          color={color}
          height={150}
        />
      )}
    </>
  )
}

interface BucketChartProps {
  title: string
  buckets: InsightBucket[]
  nameOf: (bucket: InsightBucket, index: number) => string
  color: string
  height?: number
}

function BucketChart({ title, buckets, nameOf, color, height }: BucketChartProps) {
  const { t } = useT()
  // Hides the heading too, not just the bars.
  if (buckets.length === 0) return null
  // The hint tells how many posts an average rests on, so that a 3 from one post isn't taken for a
  // 3 from twenty.
  const bars = buckets.map((bucket, index) => ({
    label: nameOf(bucket, index),
    value: bucket.avg,
    hint: t(bucket.count === 1 ? 'analytics.nPosts1' : 'analytics.nPosts', { n: bucket.count }),
  }))
  return (
    <ChartBlock title={title}>
      <BarChart bars={bars} color={color} label={title} height={height} />
    </ChartBlock>
  )
}
