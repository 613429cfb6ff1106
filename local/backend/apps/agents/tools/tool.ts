import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import type { Stored } from '../../../../../shared/stored.ts'
import type { Call } from '../../../call.ts'
import type { ApiKeyAccess } from '../apiKeys.ts'

/**
 * `checkInput` has refused arguments of the wrong type. Required ones may still be missing, so each tool checks that
 * itself.
 */
export type ToolCall = Call<Stored> & ApiKeyAccess

/** An MCP tool. */
export interface Tool {
  title: string
  description: string
  scope: ApiScope
  input: Record<string, { type: 'string' | 'array'; description: string; items?: { type: 'string' } }>
  required?: string[]
  /**
   * Returns the answer for the agent. The message of a thrown `StatusError` also goes to the agent, and should say how
   * to correct the call.
   */
  run(call: ToolCall): unknown
}
