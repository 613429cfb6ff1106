/*
 * Carries who is approving into a card's effect, and its changes, writes or error back.
 */
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { Write } from '../../../documents/writes.ts'

export interface Approval {
  /** A path, such as `workspaces/w1`. */
  workspace: string
  uid: string
}

export interface Outcome {
  error?: string
  card?: Partial<ActionCard>
  writes?: Write[]
}
