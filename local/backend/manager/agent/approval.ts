import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { Write } from '../../../documents/writes.ts'

export interface Approval {
  /** The path of its record. */
  workspace: string
  uid: string
  /** The posts of a week that its card offered to schedule when somebody pressed. */
  seen?: string[]
}

/** What became of an approved card, and the writes that make it true. */
export interface Outcome {
  /** Why nothing came of it. */
  error?: string
  card?: Partial<ActionCard>
  /** Asks once more, with what has changed since the first one was made. */
  next?: ActionCard
  writes?: Write[]
}
