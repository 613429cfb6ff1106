/** Brindlemark's own growth plan for its first 24 months, which the operators' desk shows. */

/** The monthly recurring revenue to reach in the last month, in US dollars. That is a million a year. */
export const PLAN_GOAL_MRR = 83_334

export const PLAN_MONTHS = 24

/** The first 100 customers pay 30% less, for as long as they stay. */
const PLAN_DISCOUNT = { customers: 100, off: 0.3 }

interface Scenario {
  /** New customers in the first month after `delay`. */
  n0: number
  /** Monthly growth of the number of new customers. */
  g: number
  churn: number
  /** Monthly revenue per customer without a discount, in the first month of the plan, in US dollars. */
  arpu: number
  /** Monthly growth of `arpu`. */
  exp: number
  /** How many months pass before the first customers come. */
  delay: number
}

export const planScenarios = {
  bad: { n0: 10, g: 0.07, churn: 0.06, arpu: 62, exp: 0.003, delay: 2 },
  likely: { n0: 18, g: 0.09, churn: 0.04, arpu: 72, exp: 0.006, delay: 0 },
  good: { n0: 25, g: 0.1, churn: 0.03, arpu: 78, exp: 0.008, delay: 0 },
} satisfies Record<string, Scenario>

export interface ScenarioPoint {
  /** The number of the month in the plan, from 1. */
  t: number
  /** New customers in the month. Can be a fraction. */
  n: number
  /** All customers at the end of the month. Can be a fraction. */
  c: number
  arpu: number
  mrr: number
}

export type PlanRuns = Record<keyof typeof planScenarios, ScenarioPoint[]>

export function simulateScenario({ n0, g, churn, arpu: first, exp, delay }: Scenario): ScenarioPoint[] {
  let customers = 0
  let discounted = 0
  let discountsGiven = 0
  return Array.from({ length: PLAN_MONTHS }, (_, index) => {
    const t = index + 1
    const n = t <= delay ? 0 : n0 * (1 + g) ** (t - delay - 1)
    const newDiscounted = Math.min(n, Math.max(0, PLAN_DISCOUNT.customers - discountsGiven))
    discountsGiven += newDiscounted
    customers = customers * (1 - churn) + n
    discounted = discounted * (1 - churn) + newDiscounted
    const arpu = first * (1 + exp) ** (t - 1)
    return { t, n, c: customers, arpu, mrr: customers * arpu - discounted * arpu * PLAN_DISCOUNT.off }
  })
}

export type PlanStanding = 'ahead' | 'near' | 'behind'

export function planStanding(actual: number, planned: number): PlanStanding | undefined {
  if (!(planned > 0)) return undefined
  const ratio = actual / planned
  return ratio >= 1 ? 'ahead' : ratio >= 0.8 ? 'near' : 'behind'
}

export function churnStanding(churn: number): PlanStanding {
  if (churn <= planScenarios.likely.churn) return 'ahead'
  return churn <= planScenarios.bad.churn ? 'near' : 'behind'
}
