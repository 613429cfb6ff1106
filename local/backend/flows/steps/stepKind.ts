import type { FlowStep } from '../../../../shared/flows/flow.ts'
import type { Outcome, Reply, RunContext } from '../runContext.ts'

/** What a type of step does. */
export interface StepKind<Step extends FlowStep> {
  /** When its turn comes. */
  begin(context: RunContext, step: Step): Outcome
  /** When its person reacts to it, also long after; undefined when what they say is no answer to it. */
  answer?(context: RunContext, step: Step, reply: Reply): Outcome | undefined
  /** What it makes of other words, where they start no other auto-reply. */
  respond?(context: RunContext, step: Step, text: string): Outcome
}
