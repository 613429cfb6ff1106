/*
 * Draws values over time as an SVG line inside `ChartFrame`. Label widths are worked out first,
 * because they decide how much room the plot gets. Each point then gets a position from 0 to 1
 * across and a height within the range of the ticks. The resulting `readings` feed the line, the
 * dots and the frame alike, so these always agree.
 */
import type { ReactNode } from 'react'
import { ChartFrame, type ChartOptions } from '../../../components/charts/ChartFrame.tsx'
import { useElementWidth } from '../../../components/hooks/useElementWidth.ts'
import { niceTicks, textWidth, tickLabels } from './axis.ts'
import { formatStat } from './statTexts.ts'

interface LinePoint {
  /** The label on the horizontal axis. */
  x: string
  /** Replaces `x` in the tooltip and for screen readers. */
  title?: string
  /** Time in milliseconds. If all points have one, missing days show as wider gaps. */
  t?: number
  /**
   * A null keeps its place and its label on the axis, but gets no dot, and the line runs straight
   * past it.
   */
  y: number | null
}

interface LineChartProps extends ChartOptions {
  points: LinePoint[]
  integer?: boolean
  /** Replaces the chart if there are fewer than two values. */
  empty?: ReactNode
}

const TOP_MARGIN = 10
const BOTTOM_MARGIN = 26
const MAX_DOTS = 60

export function LineChart({
  points,
  color = 'var(--accent)',
  height = 180,
  integer = true,
  label = '',
  empty,
}: LineChartProps) {
  const [boxRef, width] = useElementWidth()
  // Drops null but keeps 0, since `??` replaces only null and undefined.
  const values = points.flatMap(({ y }) => y ?? [])
  if (values.length < 2) {
    return (
      <div className="bm-chart-empty" style={{ minHeight: height }}>
        {empty}
      </div>
    )
  }

  const { ticks, min, max } = niceTicks(Math.min(...values), Math.max(...values), { integer })
  const labels = tickLabels(ticks)
  const labelWidth = textWidth(points.map(({ x }) => x)) + 12
  const left = textWidth(labels) + 12
  // Labels are centered on their points, so half of the last one reaches beyond the plot. A label
  // width of 52 leaves 26 pixels for it, and the margin is never below 12.
  const right = width - Math.max(12, Math.ceil(labelWidth / 2))
  // Keeps the width positive if the labels need more room than the box has.
  const plotWidth = Math.max(10, right - left)
  const plotHeight = height - TOP_MARGIN - BOTTOM_MARGIN
  const positions = listXPositions(points)
  // SVG counts downwards, so larger values get a smaller y. At a height of 180, the plot is 180 -
  // 10 - 26 = 144 high. With ticks from 0 to 100, the value 100 lands at 10 and 0 at 154. The `||
  // 1` prevents a division by zero if both ends are equal.
  const toY = (value: number) => TOP_MARGIN + plotHeight - ((value - min) / (max - min || 1)) * plotHeight

  // `index` counts all points, including those with null, so it still matches `positions`.
  const readings = points.flatMap(({ x: name, title = name, y: value }, index) =>
    value === null
      ? []
      : {
          name: title,
          text: formatStat(value),
          x: left + (positions[index] ?? 0) * plotWidth,
          y: toY(value),
        },
  )

  return (
    <ChartFrame
      boxRef={boxRef}
      width={width}
      height={height}
      color={color}
      label={label}
      readings={readings}
      markWidth={1}
    >
      {ticks.map((tick, index) => (
        <g key={tick}>
          <line className="bm-chart-grid" x1={left} x2={right} y1={toY(tick)} y2={toY(tick)} />
          <text x={left - 8} y={toY(tick) + 4} textAnchor="end">
            {labels[index]}
          </text>
        </g>
      ))}
      <polyline
        className="bm-chart-line"
        points={readings.map(({ x, y }) => `${x.toFixed(1)},${y.toFixed(1)}`).join(' ')}
      />
      {points.length <= MAX_DOTS &&
        readings.map(({ x, y }) => <circle key={x} className="bm-chart-dot" cx={x} cy={y} r={3} />)}
      {dropOverlapping(
        points.map(({ x }, index) => ({ name: x, x: left + (positions[index] ?? 0) * plotWidth })),
        labelWidth,
      ).map(({ name, x }) => (
        <text key={x} x={x} y={height - 7} textAnchor="middle">
          {name}
        </text>
      ))}
    </ChartFrame>
  )
}

/** The horizontal position of each point, from 0 to 1. */
function listXPositions(points: LinePoint[]): number[] {
  // A single missing or invalid time switches the whole chart to even spacing, because times and
  // indexes can't share one scale.
  const times = points.flatMap(({ t }) => (Number.isFinite(t) ? (t as number) : []))
  const positions = times.length === points.length ? times : points.map((_, index) => index)
  const first = positions[0] ?? 0
  // Days 1, 2 and 5 land at 0, 0.25 and 1. A single point has a span of 0, which becomes 1 and
  // puts it at 0.
  const span = (positions.at(-1) ?? first) - first || 1
  return positions.map((position) => (position - first) / span)
}

/** Keeps the last label, and drops those before it that would overlap. */
function dropOverlapping<Label extends { x: number }>(labels: Label[], width: number): Label[] {
  // Infinity lets the last label through. With a width of 50 and labels at 0, 40, 80 and 100, the
  // 100 stays, 80 is too close, 40 stays and 0 is dropped.
  let next = Number.POSITIVE_INFINITY
  return labels.toReversed().filter(({ x }) => {
    if (next - x < width) return false
    next = x
    return true
  })
}
