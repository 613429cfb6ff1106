/*
 * Pins down the plan's arithmetic: the simulated runs, the chart's scale, the calendar of plan
 * months and the verdicts against the likely run. The scenarios are the real ones, so a change to
 * their assumptions makes the expected numbers here fail. The revenue and metrics are made up by
 * each test.
 */
import { describe, expect, test } from 'vitest'
import { planScale } from './PlanChart.tsx'
import { planFigures } from './planFigures.ts'
import { formatPlanDollars, planMonthIndex, planMonthLabel } from './planTime.ts'
import { PLAN_GOAL_MRR, planScenarios, simulateScenario } from './scenarios.ts'

const runs = {
  bad: simulateScenario(planScenarios.bad),
  likely: simulateScenario(planScenarios.likely),
  good: simulateScenario(planScenarios.good),
}
/**
 * `Date.UTC` counts months from 0, so this is the middle of November 2026, the first month of the
 * plan.
 */
const at = Date.UTC(2026, 10, 15)
/**
 * `usd` holds cents, hence the factor of 100. `more` comes last so that a test can override the 18
 * paying customers.
 */
const revenue = (dollars: number, more: object = {}) => ({
  mrr: { usd: dollars * 100 },
  payingCustomers: 18,
  ...more,
})

// Index 0 is month 1, where 18 customers at an average of 50.40 dollars make 907.20.
test('the scenarios compute the planned growth', () => {
  const first = runs.likely[0]
  expect([first?.c, first?.mrr.toFixed(2)]).toEqual([18, '907.20'])
  const last = runs.likely[23]
  expect([Math.round(last?.c ?? 0), Math.round(last?.mrr ?? 0)]).toEqual([1043, 85_151])
  expect(runs.bad.slice(0, 3).map(({ n }) => n)).toEqual([0, 0, 10])
  expect(runs.bad[2]?.mrr.toFixed(2)).toBe('436.61')
  expect(runs.good[23]?.mrr).toBeCloseTo(167_333, -1)
  expect(planScale(runs, [])).toEqual({ step: 25_000, top: 175_000 })
  expect(planScale(runs, [{ month: 3, mrr: 210_000 }])).toEqual({ step: 50_000, top: 250_000 })
})

// The cases sit on the edges: the last minute before the launch is still month 0, and the first
// moment after month 24 is already 25.
test.each([
  [Date.UTC(2026, 9, 31, 23, 59), 0],
  [at, 1],
  [Date.UTC(2028, 9, 1), 24],
  [Date.UTC(2028, 10, 1), 25],
])('timestamp %d is in month %d of the plan', (time, month) => {
  expect(planMonthIndex(time)).toBe(month)
})

test('months and dollars are formatted for the locale', () => {
  expect([planMonthLabel(1), formatPlanDollars(PLAN_GOAL_MRR), formatPlanDollars('?')]).toEqual([
    'Nov 26',
    '$83,334',
    '$0',
  ])
})

describe('compared with the plan', () => {
  // Of the planned 907.20 dollars, 726 is just over 80% and 725 just under, so the pair encloses
  // the limit between near and behind.
  test.each([
    [907.2, 'ahead'],
    [726, 'near'],
    [725, 'behind'],
  ])('a revenue of %d dollars in the first month is %s', (dollars, standing) => {
    expect(planFigures(revenue(dollars), { at }, runs.likely).standing.mrr).toBe(standing)
  })

  // Paying and cancelled add up to round totals: 4 of 100, 5 of 100 and 61 of 1,000, or 6.1%. With
  // nobody paying there is no verdict.
  test.each([
    [96, 4, 'ahead'],
    [95, 5, 'near'],
    [939, 61, 'behind'],
    [0, 5, undefined],
  ])('churn with %d paying, %d cancelled: %s', (payingCustomers, cancelledThisMonth, standing) => {
    const figures = planFigures(revenue(0, { payingCustomers, cancelledThisMonth }), { at }, runs.likely)
    expect(figures.standing.churn).toBe(standing)
  })

  test('figures outside of the plan, and with missing revenue or metrics', () => {
    // Just one entry survives: the others lie before the plan, after it, or are not a month at
    // all. Its 4,100 cents become 41 dollars.
    const history = ['2026-10', '2026-11', '2028-11', 'odd'].map((month) => ({ month, mrrCents: 4100 }))
    const full = planFigures(revenue(500), { at: Date.UTC(2029, 0), history }, runs.likely)
    expect(full).toMatchObject({
      month: 25,
      planned: undefined,
      actual: [{ month: 1, mrr: 41 }],
      standing: {},
    })
    // The metrics bring no time here, so the month comes from the revenue's `at`. In the last case
    // neither has one, which gives month 0.
    const noMetrics = planFigures(revenue(500, { at }), { error: 'No' }, runs.likely)
    expect(noMetrics).toMatchObject({ month: 1, mrr: 500, actual: [], activation: undefined })
    const nothing = planFigures({ unavailable: true }, { error: 'No' }, runs.likely)
    expect(nothing).toMatchObject({ month: 0, mrr: undefined, churn: undefined, progress: 0, standing: {} })
  })
})
