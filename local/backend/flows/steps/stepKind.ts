import type { FlowStep } from '../../../../shared/flows/flow.ts'
import type { Outcome, Reply, RunContext } from '../runContext.ts'

/** Executes one type of step. */
export interface StepKind<Step extends FlowStep> {
  /** Runs when the step is reached. */
  begin(context: RunContext, step: Step): Outcome
  /** Handles a tap or a text, even long after the step. Returns undefined if the text does not answer the step. */
  answer?(context: RunContext, step: Step, reply: Reply): Outcome | undefined
  /** Reacts to a text that does not answer the step and starts no other auto-reply. */
  respond?(context: RunContext, step: Step, text: string): Outcome
}
