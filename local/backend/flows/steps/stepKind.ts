import type { FlowStep } from '../../../../shared/flows/flow.ts'
import type { Outcome, Reply, RunContext } from '../runContext.ts'

/** What a type of step does. */
export interface StepKind<Step extends FlowStep> {
  /** When its turn comes. */
  begin(context: RunContext, step: Step): Outcome
  /** When its person reacts to it, also long after; undefined when what they say is no answer to it. */
  answer?(context: RunContext, step: Step, reply: Reply): Outcome | undefined
  /** When they were asked and what they say does not fit. */
  askAgain?(context: RunContext, step: Step): Outcome
}
