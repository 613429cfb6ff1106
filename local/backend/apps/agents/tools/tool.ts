import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import type { Stored } from '../../../../../shared/stored.ts'
import type { Call } from '../../../call.ts'
import type { ApiKeyAccess } from '../apiKeys.ts'

/**
 * `checkInput` has checked the types of the given arguments, but neither their content nor whether a required one is
 * missing.
 */
export type ToolCall = Call<Stored> & ApiKeyAccess

/** An MCP tool. */
export interface Tool {
  title: string
  description: string
  scope: ApiScope
  input: Record<string, { type: 'string' | 'array'; description: string; items?: { type: 'string' } }>
  required?: string[]
  /** Returns the answer for the agent. A `StatusError` should say how to correct the call. */
  run(call: ToolCall): unknown
}
