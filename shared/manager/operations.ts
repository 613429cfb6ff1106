import type { InWorkspace } from '../arguments.ts'
import type { ManagerSuggestion } from './agent.ts'
import type { RoutineSchedule } from './routines.ts'
import type { PlanDecision } from './weekPlan.ts'

export interface ManagerOperations {
  /** Returns when the message and the agent's answer are stored. */
  managerChat(argument: NewMessage): { threadId: string }
  /** Does what the agent proposes on a card, such as scheduling a post. */
  managerApprove(argument: CardLocation): void
  managerDeleteThread(argument: InWorkspace & { threadId: string }): void
  managerSuggestions(argument: InWorkspace): { suggestions: ManagerSuggestion[] }

  /** Proposes posts for next week. */
  proposePlan(argument: InWorkspace & { brief: string; perWeek: number }): { planId: string }
  /** Creates posts from the approved items and closes the plan. */
  applyPlan(argument: InWorkspace & { planId: string; decisions: PlanDecisions }): void

  managerSaveRoutine(argument: SavedRoutine): void
  managerDeleteRoutine(argument: RoutineRef): void
  managerRunRoutine(argument: RoutineRef): { threadId: string }
}

export interface CardRef {
  messageId: string
  cardId: string
}

interface CardLocation extends InWorkspace, CardRef {
  threadId: string
}

interface NewMessage extends InWorkspace {
  /** Null begins a new chat. */
  threadId: string | null
  text: string
  /** The card that the message asks to change, if any. */
  about: CardRef | null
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
  /** Missing for a new routine. */
  routineId?: string
  schedule: RoutineSchedule
}
