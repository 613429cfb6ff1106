import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import type { Stored } from '../../../../../shared/stored.ts'
import type { Call } from '../../../call.ts'
import type { KeyHolder } from '../apiKeys.ts'

/** One call of a tool. Nothing in its argument has been checked yet. */
export type ToolCall = Call<Stored> & KeyHolder

/** Something that an agent can do with a key. Its texts are written for the agent. */
export interface Tool {
  title: string
  description: string
  /** What a key must allow at least. */
  scope: ApiScope
  input: Record<string, { type: 'string' | 'array'; description: string; items?: { type: 'string' } }>
  required?: string[]
  /** Gives what the agent reads. A refusal is a sentence that helps on. */
  run(call: ToolCall): unknown
}
