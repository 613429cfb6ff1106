import type { FlowStep } from '../../../../shared/flows/flow.ts'
import type { Reply, RunContext, StepResult } from '../runContext.ts'

export interface StepHandler<Step extends FlowStep> {
  execute(context: RunContext, step: Step): StepResult
  /**
   * Handles the contact's answer: a tap on one of the step's buttons, or a text while the step waits for an answer.
   * Returns undefined if the text does not answer the step.
   */
  handleAnswer?(context: RunContext, step: Step, reply: Reply): StepResult | undefined
  /** Reacts to a text that does not answer the step, for example by asking the question again. */
  handleUnrelatedText?(context: RunContext, step: Step, text: string): StepResult
}
