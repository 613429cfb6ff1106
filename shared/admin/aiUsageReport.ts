export interface AiUsageReport {
  rows: AiUsageRow[]
  total: { costUsd: number; calls: number }
  /** Questions to the help assistant. They cover the calendar month `month`, not the report's period. */
  assistant: { calls: number; costUsd: number }
  month: string
  /** There were too many calls to count them all, so the report is incomplete. */
  truncated: boolean
  workspaces: {
    id: string
    name: string
    calls: number
    costUsd: number
    assistantCalls: number
    assistantCostUsd: number
  }[]
}

export interface AiUsageRow {
  /** The feature that called the AI, such as `aiCheckPost`. */
  callSite: string
  model: string
  /** How many of the `calls` used a workspace's own API key. */
  ownCalls?: number
  calls: number
  costUsd: number
  costPerCall: number
  inputTokens: number
  cacheReadTokens: number
  cacheWriteTokens: number
  outputTokens: number
}
