/** How the company grows, as the backend has counted it. Every time is in milliseconds. */
export interface AdminPlanMetrics {
  at: number
  /** `month` is YYYY-MM, and `mrrCents` the monthly recurring revenue in US cents. */
  history: { month: string; mrrCents: number }[]
  /** `mature`: the new ones of the last 12 weeks that have had a week to begin; `activated`: those of them that have. */
  workspaces: { last30: number; total: number; activated: number; mature: number }
  waitlist: { total: number; last7: number; last30: number }
  /** The oldest first. */
  weeks: { start: number; waitlist: number; workspaces: number; activated: number }[]
  /** There were too many to count them all. */
  capped: boolean
}
