/*
 * Draws the three scenario runs, the goal and the actual revenue as one SVG chart. `planScale`
 * picks the vertical range from the data, then `xOf` and `yOf` turn months and dollars into
 * `viewBox` units for the lines, dots and labels alike. Everything is computed anew from the props
 * on each render.
 */
import { useT } from '../../../i18n/useT.ts'
import type { ActualPoint } from './planFigures.ts'
import { formatPlanDollars, planMonthLabel } from './planTime.ts'
import { PLAN_GOAL_MRR, PLAN_MONTHS, type PlanRuns, type ScenarioPoint } from './scenarios.ts'
import './PlanChart.css'

// The position and size of the plot area, in units of the `viewBox`.
const LEFT = 58
const RIGHT = 704
const TOP = 16
const HEIGHT = 250
const LABELLED_MONTHS = [1, 4, 7, 10, 13, 16, 19, 22, 24]

/**
 * Months count from 1, hence the subtraction. With 24 months, month 1 lies at 58, month 13 at
 * about 395 and month 24 at 704.
 */
const xOf = (month: number): number => LEFT + ((month - 1) / (PLAN_MONTHS - 1)) * (RIGHT - LEFT)

/**
 * The outermost labels grow inwards, so they don't stick out beyond the ends of the plot.
 */
const anchorOf = (month: number) => (month === 1 ? 'start' : month === PLAN_MONTHS ? 'end' : 'middle')

/** The top of the vertical axis and the step between its labels, in US dollars. */
export function planScale(runs: PlanRuns, actual: readonly ActualPoint[]): { step: number; top: number } {
  // Only the good run and the actual points can raise the top above 1.25 times the goal; the other
  // two runs are taken to stay below the good one.
  const largest = Math.max(1.25 * PLAN_GOAL_MRR, ...[...runs.good, ...actual].map(({ mrr }) => mrr))
  const step = largest > 200_000 ? 50_000 : largest > 100_000 ? 25_000 : 20_000
  // Rounding up to a whole number of steps keeps `top / step` an integer, on which the grid lines
  // rely. A largest value of 167,333 gives a step of 25,000 and 7 steps, so the top is 175,000.
  return { step, top: Math.ceil(largest / step) * step }
}

interface PlanChartProps {
  runs: PlanRuns
  actual: readonly ActualPoint[]
}

export function PlanChart({ runs, actual }: PlanChartProps) {
  const { t } = useT()
  const { step, top } = planScale(runs, actual)
  // SVG counts downwards, so the value is inverted: 0 dollars lies at 266 and `top` at 16.
  const yOf = (value: number) => TOP + (1 - value / top) * HEIGHT
  const pathOf = (points: readonly { month: number; mrr: number }[]) =>
    points
      .map(({ month, mrr }, index) => `${index ? 'L' : 'M'}${xOf(month).toFixed(1)} ${yOf(mrr).toFixed(1)}`)
      .join('')
  // A scenario point calls its month `t`; renaming it also avoids hiding the translation function.
  const runPath = (run: ScenarioPoint[]) => pathOf(run.map(({ t: month, mrr }) => ({ month, mrr })))
  const goalY = yOf(PLAN_GOAL_MRR)
  return (
    <div className="bm-plan-chart">
      <svg viewBox="0 0 720 300" role="img" aria-label={t('admin.plan.chartTitle')}>
        {Array.from({ length: top / step + 1 }, (_, index) => index * step).map((value) => (
          <g key={value}>
            <line className="bm-plan-grid" x1={LEFT} x2={RIGHT} y1={yOf(value)} y2={yOf(value)} />
            <text x={50} y={yOf(value) + 4} textAnchor="end">
              {value === 0 ? '$0' : `$${value / 1000}k`}
            </text>
          </g>
        ))}
        {LABELLED_MONTHS.map((month) => (
          <text key={month} x={xOf(month)} y={288} textAnchor={anchorOf(month)}>
            {planMonthLabel(month)}
          </text>
        ))}
        <path className="bm-plan-range" d={runPath(runs.bad)} />
        <path className="bm-plan-range" d={runPath(runs.good)} />
        <path className="bm-plan-likely" d={runPath(runs.likely)} />
        <line className="bm-plan-goal" x1={LEFT} x2={RIGHT} y1={goalY} y2={goalY} />
        <text className="bm-plan-goal-text" x={64} y={goalY - 6}>
          {formatPlanDollars(PLAN_GOAL_MRR)}
        </text>
        {actual.length > 1 && <path className="bm-plan-actual" d={pathOf(actual)} />}
        {actual.map(({ month, mrr }) => (
          <circle key={month} className="bm-plan-dot" cx={xOf(month)} cy={yOf(mrr)} r={4} />
        ))}
      </svg>
    </div>
  )
}
