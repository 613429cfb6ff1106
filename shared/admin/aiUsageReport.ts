/** What the AI was used for, and what that cost, in US dollars. */
export interface AiUsageReport {
  rows: AiUsageRow[]
  total: { costUsd: number; calls: number }
  /** Questions to the help assistant in `month`. */
  assistant: { calls: number; costUsd: number }
  month: string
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
  /** What asked the AI. */
  callSite: string
  model: string
  /** Those of the calls that ran on a workspace's own key. */
  ownCalls?: number
  calls: number
  costUsd: number
  costPerCall: number
  inputTokens: number
  cacheReadTokens: number
  cacheWriteTokens: number
  outputTokens: number
}
