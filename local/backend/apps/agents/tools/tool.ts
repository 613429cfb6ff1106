import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import type { Stored } from '../../../../../shared/stored.ts'
import type { Call } from '../../../call.ts'
import type { ApiKeyAccess } from '../apiKeys.ts'

/** One call of a tool. The types of its arguments have been checked (`checkInput`), but not their content. */
export type ToolCall = Call<Stored> & ApiKeyAccess

/** A tool that agents can call over MCP. Its texts are written for the agent. */
export interface Tool {
  title: string
  description: string
  /** An API key needs at least this scope to use the tool. */
  scope: ApiScope
  input: Record<string, { type: 'string' | 'array'; description: string; items?: { type: 'string' } }>
  required?: string[]
  /** Returns the answer for the agent. A `StatusError` should say how to correct the call. */
  run(call: ToolCall): unknown
}
