import type { Attempt, InWorkspace } from '../arguments.ts'
import type { ManagerSuggestion } from './agent.ts'
import type { RoutineSchedule } from './routines.ts'
import type { PlanDecision } from './weekPlan.ts'

export interface ManagerOperations {
  /** Answers when both messages are there. */
  managerChat(argument: NewMessage): { threadId: string }
  /** `itemIds` names the posts of a week that its card offered to schedule. */
  managerApprove(argument: CardAddress & { itemIds?: string[] }): void
  managerDeleteThread(argument: InWorkspace & { threadId: string }): void
  managerSuggestions(argument: InWorkspace): { suggestions: ManagerSuggestion[] }

  /**
   * Has the agent propose a week of posts, from what is special about it. A second try with the same `attemptId` gives
   * the first one's plan.
   */
  proposePlan(argument: InWorkspace & Attempt & { brief: string; perWeek: number }): { planId: string }
  /**
   * Makes posts of what is approved. What is `pending` can be decided later; where all else is skipped, the plan is
   * thrown away. `drafts` says how many of the plan's posts can't go out as they are.
   */
  applyPlan(argument: InWorkspace & { planId: string; decisions: PlanDecisions }): { drafts: number }

  managerSaveRoutine(argument: SavedRoutine): void
  managerDeleteRoutine(argument: RoutineRef): void
  /** The new chat gets the `attemptId` as its id, so that a second try after a lost answer asks nothing twice. */
  managerRunRoutine(argument: RoutineRef & Attempt): { threadId: string }
}

export interface CardRef {
  messageId: string
  cardId: string
}

export interface CardAddress extends InWorkspace, CardRef {
  threadId: string
}

/** What a member says to the agent. */
export interface NewMessage extends InWorkspace {
  /** Null begins a new chat. */
  threadId: string | null
  text: string
  /** The card that the text asks to change. */
  about: CardRef | null
  /** The message's id, and a new chat's: a second try after a lost answer says nothing twice. */
  attemptId: string
}

/** One for every item, by its id. What one leaves out stays as the plan has it. */
export type PlanDecisions = Record<string, Partial<PlanDecision>>

interface RoutineRef extends InWorkspace {
  routineId: string
}

export interface RoutineSettings {
  name: string
  prompt: string
  /** Whether this member gets each answer by e-mail; the others keep what they chose. */
  email: boolean
  enabled: boolean
}

interface SavedRoutine extends InWorkspace, RoutineSettings {
  /** Missing for a new one. */
  routineId?: string
  /** A new one's id: a second try after a lost answer makes no second routine. */
  attemptId?: string
  schedule: RoutineSchedule
}
