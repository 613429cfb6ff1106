import type { Attempt, InWorkspace } from '../arguments.ts'
import type { ManagerSuggestion } from './agent.ts'
import type { RoutineSchedule } from './routines.ts'
import type { PlanDecision } from './weekPlan.ts'

export interface ManagerOperations {
  /** Returns when the message and the agent's answer are stored. */
  managerChat(argument: NewMessage): { threadId: string }
  /**
   * Does what the agent proposes on a card, such as scheduling a post. If `itemIds` is given, only these items of a
   * week plan are scheduled.
   */
  managerApprove(argument: CardLocation & { itemIds?: string[] }): void
  managerDeleteThread(argument: InWorkspace & { threadId: string }): void
  managerSuggestions(argument: InWorkspace): { suggestions: ManagerSuggestion[] }

  /**
   * Proposes posts for next week. Replaces an open plan for that week, but throws if members have already begun to
   * change it.
   */
  proposePlan(argument: InWorkspace & Attempt & { brief: string; perWeek: number }): { planId: string }
  /**
   * Creates posts from the approved items. `drafts` is how many of the plan's posts could not be scheduled and became
   * drafts.
   */
  applyPlan(argument: InWorkspace & { planId: string; decisions: PlanDecisions }): { drafts: number }

  managerSaveRoutine(argument: SavedRoutine): void
  managerDeleteRoutine(argument: RoutineRef): void
  /** `attemptId` becomes the id of the new chat, so that a retry does not run the routine twice. */
  managerRunRoutine(argument: RoutineRef & Attempt): { threadId: string }
}

export interface CardRef {
  messageId: string
  cardId: string
}

export interface CardLocation extends InWorkspace, CardRef {
  threadId: string
}

export interface NewMessage extends InWorkspace {
  /** Null begins a new chat. */
  threadId: string | null
  text: string
  /** The card that the message asks to change, if any. */
  about: CardRef | null
  /** The id of the message, and of a new chat. A retry with the same id adds no second message. */
  attemptId: string
}

/** The keys are the ids of the plan's items. */
export type PlanDecisions = Record<string, Partial<PlanDecision>>

interface RoutineRef extends InWorkspace {
  routineId: string
}

export interface RoutineSettings {
  name: string
  prompt: string
  /** Whether the signed-in member gets the answers by e-mail. Other members keep their own choice. */
  email: boolean
  enabled: boolean
}

interface SavedRoutine extends InWorkspace, RoutineSettings {
  routineId?: string
  /** The id of a new routine. A retry with the same id creates no second routine. */
  attemptId?: string
  schedule: RoutineSchedule
}
