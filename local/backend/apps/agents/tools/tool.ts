import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import type { Stored } from '../../../../../shared/stored.ts'
import type { Call } from '../../../call.ts'
import type { ApiKeyAccess } from '../apiKeys.ts'

/**
 * The arguments that are given have the right types, but required ones may be missing: `checkInput` doesn't check that.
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
