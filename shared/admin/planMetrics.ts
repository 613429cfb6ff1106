/** All times are in milliseconds. */
export interface AdminPlanMetrics {
  at: number
  /** `month` is YYYY-MM, and `mrrCents` the monthly recurring revenue in US cents. */
  history: { month: string; mrrCents: number }[]
  /**
   * `mature`: workspaces created in the last 12 weeks, but more than a week ago. `activated`: those of them that have
   * started to use the product.
   */
  workspaces: { last30: number; total: number; activated: number; mature: number }
  waitlist: { total: number; last7: number; last30: number }
  /** The oldest first. `start` is a Monday. */
  weeks: { start: number; waitlist: number; workspaces: number; activated: number }[]
  /** Whether there was too much to count, so that the figures are too low. */
  capped: boolean
}
