/*
 * Draws one bar per time window for a single metric, with tabs to switch between metrics. The
 * chosen metric sets the scale, and `bars` holds the name, text and position of each window. The
 * same array feeds the readings of `ChartFrame`, the rectangles and the labels below, which keeps
 * the three in step. Columns are equally wide, however many hours a window covers.
 */
import { type CSSProperties, useState } from 'react'
import type { ReportWindow } from '../../../../../shared/mail/campaignReport.ts'
import { ChartFrame } from '../../../components/charts/ChartFrame.tsx'
import { useElementWidth } from '../../../components/hooks/useElementWidth.ts'
import { formatCount } from '../../../components/mail/campaign/campaignReport.ts'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { useT } from '../../../i18n/useT.ts'
import { reportWindowLabel } from './reportTexts.ts'
import './ReportTimeline.css'

const HEIGHT = 148
/**
 * Lower than `HEIGHT`, which leaves 8 units free above the tallest bar.
 */
const HIGHEST_BAR = 140
/**
 * Keeps a small value visible next to a large one; a value of 0 gets no bar.
 */
const LOWEST_BAR = 3
const WIDEST_BAR = 36

interface ReportTimelineProps {
  timeline: ReportWindow[]
  hasOpens: boolean
  hasClicks: boolean
}

export function ReportTimeline({ timeline, hasOpens, hasClicks }: ReportTimelineProps) {
  const { t } = useT()
  const [boxRef, width] = useElementWidth()
  const metrics = [
    'delivered' as const,
    ...(hasOpens ? ['opens' as const] : []),
    ...(hasClicks ? ['clicks' as const] : []),
    'unsubs' as const,
  ]
  const [chosen, choose] = useState<(typeof metrics)[number]>('delivered')
  // Opens or clicks can drop out of the tabs after they were chosen. Delivered is always among
  // them, so it is the fallback.
  const metric = metrics.includes(chosen) ? chosen : 'delivered'
  const title = t('mail.report.timeTitle')
  const column = width / timeline.length
  // With a width of 600 and 6 windows a column is 100 wide. 70% of that would be 70, so the limit
  // of 36 applies.
  const barWidth = Math.min(column * 0.7, WIDEST_BAR)
  // The 1 prevents a division by zero when the metric is 0 or null in all windows.
  const maxValue = Math.max(1, ...timeline.map((hours) => hours[metric] ?? 0))

  // If the highest value is 200, a value of 50 gives a height of 35, and a value of 2 would give
  // 1.4 and is raised to 3. A null has no bar either, but its text says that there were few,
  // unlike a real 0. `x` is the middle of the column.
  const bars = timeline.map((hours, index) => {
    const value = hours[metric]
    return {
      name: reportWindowLabel(t, hours.from, hours.to),
      text: value === null ? t('mail.report.fewInWindow') : formatCount(value),
      x: (index + 0.5) * column,
      height: value ? Math.max(LOWEST_BAR, (value / maxValue) * HIGHEST_BAR) : 0,
    }
  })

  return (
    <>
      <PressedTabs
        className="bm-report-metrics"
        label={title}
        value={metric}
        tabs={metrics.map((value) => ({ value, text: t(`mail.report.${value}`) }))}
        onChange={choose}
      />
      <div className="bm-report-chart">
        <div style={{ '--columns': timeline.length } as CSSProperties}>
          <ChartFrame
            boxRef={boxRef}
            width={width}
            height={HEIGHT}
            color="var(--part-brindlemail)"
            label={`${title}: ${t(`mail.report.${metric}`)}`}
            readings={bars}
            markWidth={column}
          >
            <line className="bm-chart-base" x1={0} x2={width} y1={HEIGHT} y2={HEIGHT} />
            {bars.map(({ x, height }) => (
              <rect
                key={x}
                className="bm-chart-bar"
                x={x - barWidth / 2}
                y={HEIGHT - height}
                width={barWidth}
                height={height}
              />
            ))}
          </ChartFrame>
          <div className="bm-report-hours" aria-hidden>
            {bars.map(({ name }) => (
              <span key={name}>{name}</span>
            ))}
          </div>
        </div>
      </div>
    </>
  )
}
