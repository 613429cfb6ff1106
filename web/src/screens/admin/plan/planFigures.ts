import type { AdminPlanMetrics } from '../../../../../shared/admin/planMetrics.ts'
import type { RevenueAnswer } from '../useCachedAnswer.ts'
import { isInPlan, planMonthIndex } from './planTime.ts'
import {
  churnStanding,
  PLAN_GOAL_MRR,
  type PlanStanding,
  planStanding,
  type ScenarioPoint,
} from './scenarios.ts'

export type MetricsAnswer = Partial<AdminPlanMetrics> & { error?: string }

/** The actual revenue of one month, in US dollars. `month` is its number in Brindlemark's own growth plan, from 1. */
export interface ActualPoint {
  month: number
  mrr: number
}

export interface PlanFigures {
  month: number
  /** The plan's values for the current month. Missing before the plan begins and after it ends. */
  planned?: ScenarioPoint
  /** `mrr`, `paying` and `churn` are missing if the revenue can't be read, and `churn` also while nobody pays. */
  mrr?: number
  paying?: number
  churn?: number
  cancelled: number
  standing: { mrr?: PlanStanding; paying?: PlanStanding; churn?: PlanStanding }
  /** The current revenue in percent of the goal, at most 100. `plannedProgress` is the same for the planned revenue. */
  progress: number
  plannedProgress?: number
  actual: ActualPoint[]
  /** Of the workspaces that are between 1 and 12 weeks old, the share that has started to use the product. */
  activation?: number
}

const percentOfGoal = (mrr: number): number => Math.min(100, (mrr / PLAN_GOAL_MRR) * 100)

export function planFigures(
  revenue: RevenueAnswer,
  metrics: MetricsAnswer,
  likelyScenario: readonly ScenarioPoint[],
): PlanFigures {
  const month = planMonthIndex(metrics.at ?? revenue.at ?? 0)
  const planned = isInPlan(month) ? likelyScenario[month - 1] : undefined
  const isKnown = !revenue.unavailable
  const mrr = isKnown ? (revenue.mrr?.usd ?? 0) / 100 : undefined
  const paying = isKnown ? (revenue.payingCustomers ?? 0) : undefined
  const cancelled = revenue.cancelledThisMonth ?? 0
  const churn = paying ? cancelled / (paying + cancelled) : undefined
  const { activated = 0, mature = 0 } = metrics.workspaces ?? {}
  return {
    month,
    planned,
    mrr,
    paying,
    churn,
    cancelled,
    standing: {
      mrr: planned && mrr !== undefined ? planStanding(mrr, planned.mrr) : undefined,
      paying: planned && paying !== undefined ? planStanding(paying, planned.c) : undefined,
      churn: churn === undefined ? undefined : churnStanding(churn),
    },
    progress: percentOfGoal(mrr ?? 0),
    plannedProgress: planned && percentOfGoal(planned.mrr),
    actual: (metrics.history ?? [])
      .map(({ month: key, mrrCents }) => ({
        month: planMonthIndex(Date.parse(`${key}-01T00:00:00Z`)),
        mrr: mrrCents / 100,
      }))
      .filter((point) => isInPlan(point.month)),
    activation: mature > 0 ? activated / mature : undefined,
  }
}
