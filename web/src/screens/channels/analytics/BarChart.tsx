/*
 * Draws a bar chart in SVG that adapts to the measured width of its box. Each bar gets an equal
 * slot, and the slot's width decides how wide the bar is, whether values are written above the
 * bars and how the labels are shortened. The parallel arrays of values, texts, labels and readings
 * share the index of the bar. ChartFrame gets the readings with the centre of each slot.
 */
import { truncate } from '../../../../../shared/truncate.ts'
import { ChartFrame, type ChartOptions } from '../../../components/charts/ChartFrame.tsx'
import { useElementWidth } from '../../../components/hooks/useElementWidth.ts'
import { countFittingCharacters, labelEvery, textWidth } from './axis.ts'
import { formatStat } from './statTexts.ts'

interface Bar {
  label: string
  /**
   * A missing value is drawn like 0, so valueText is the way to tell the two apart.
   */
  value?: number | null
  /** Replaces the label in the tooltip and for screen readers. */
  title?: string
  /** Replaces the value in the tooltip and for screen readers. */
  valueText?: string
  hint?: string
}

interface BarChartProps extends ChartOptions {
  bars: Bar[]
  highlight?: boolean
  format?: (value: number) => string
}

const SIDE_MARGIN = 4
/**
 * Leaves room above the highest bar for its value, as the bottom margin does for the labels.
 */
const TOP_MARGIN = 20
const BOTTOM_MARGIN = 24
const MAX_BARS_WITH_LABEL = 8

export function BarChart({
  bars,
  color = 'var(--accent)',
  height = 160,
  highlight = true,
  label = '',
  format = (value) => formatStat(value),
}: BarChartProps) {
  const [boxRef, width] = useElementWidth()
  const values = bars.map(({ value }) => value ?? 0)
  const texts = values.map(format)
  // The extra 0 keeps the maximum from becoming -Infinity without bars, or negative.
  const max = Math.max(0, ...values)
  // At a width of 288 with 7 bars, a slot is (288 - 8) / 7 = 40 wide and its bar 28.8. The lower
  // limit of 1 avoids a division by zero without bars.
  const slotWidth = (width - 2 * SIDE_MARGIN) / Math.max(1, bars.length)
  const barWidth = Math.max(2, Math.min(slotWidth * 0.72, 56))
  // If several bars share the maximum, the first is highlighted. If no value is above 0, none is.
  const best = highlight && max > 0 ? values.indexOf(max) : -1
  const showsValues = slotWidth >= textWidth(texts)
  const labels = fitLabels(
    bars.map((bar) => bar.label),
    slotWidth,
  )
  const readings = bars.map((bar, index) => ({
    name: bar.title ?? bar.label,
    text: bar.valueText ?? texts[index] ?? '',
    hint: bar.hint,
    x: SIDE_MARGIN + (index + 0.5) * slotWidth,
  }))

  return (
    <ChartFrame
      boxRef={boxRef}
      width={width}
      height={height}
      color={color}
      label={label}
      readings={readings}
      markWidth={slotWidth}
    >
      <line
        className="bm-chart-base"
        x1={SIDE_MARGIN}
        x2={width - SIDE_MARGIN}
        y1={height - BOTTOM_MARGIN}
        y2={height - BOTTOM_MARGIN}
      />
      {readings.map(({ x }, index) => {
        const value = values[index] ?? 0
        // At a height of 160, 116 remain for the bars, so a value of half the maximum gets 58.
        // Negative values get 0 and no bar.
        const barHeight = max > 0 ? (Math.max(0, value) / max) * (height - TOP_MARGIN - BOTTOM_MARGIN) : 0
        const top = height - BOTTOM_MARGIN - barHeight
        return (
          <g key={x} className={index === best ? 'bm-chart-best' : undefined}>
            {barHeight > 0 && (
              <rect
                className="bm-chart-bar"
                x={x - barWidth / 2}
                y={top}
                width={barWidth}
                height={barHeight}
                rx={3}
              />
            )}
            {showsValues && value > 0 && (
              <text x={x} y={top - 5} textAnchor="middle">
                {texts[index]}
              </text>
            )}
            {labels[index] && (
              <text x={x} y={height - 7} textAnchor="middle">
                {labels[index]}
              </text>
            )}
          </g>
        )
      })}
    </ChartFrame>
  )
}

/** Shortens labels that don't fit, such as "9 AM" to "9". If there are many labels, leaves some out instead. */
function fitLabels(labels: string[], slotWidth: number): string[] {
  if (labels.length > MAX_BARS_WITH_LABEL) {
    // The 6 keeps a gap between neighbours. If every third label fits, those at 0, 3 and 6 stay,
    // and the others become empty strings so that the indexes still match the bars.
    const every = labelEvery(slotWidth, textWidth(labels) + 6)
    return labels.map((label, index) => (index % every === 0 ? label : ''))
  }
  // At least 3 characters are kept, even in a very narrow slot. Longer labels shrink to their
  // leading digits or, without any, are cut one character shorter to make room for the ellipsis.
  const maxLength = Math.max(3, countFittingCharacters(slotWidth - 4))
  return labels.map((label) =>
    label.length > maxLength ? (/^\d+/.exec(label)?.[0] ?? `${truncate(label, maxLength - 1)}…`) : label,
  )
}
