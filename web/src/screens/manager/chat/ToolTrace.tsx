import type { ToolCall } from '../../../../../shared/manager/agent.ts'

interface ToolTraceProps {
  calls: ToolCall[]
}

/** What the agent looked at, and did, for an answer. */
export function ToolTrace({ calls }: ToolTraceProps) {
  return calls.length > 0 ? <small>{calls.length}</small> : null
}
