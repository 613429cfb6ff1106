import type { FlowStep } from '../../../../shared/flows/flow.ts'
import type { Reply, RunContext, StepResult } from '../runContext.ts'

export interface StepHandler<Step extends FlowStep> {
  execute(context: RunContext, step: Step): StepResult
  /** Handles a tap or a text, even long after the step. Returns undefined if the text does not answer the step. */
  handleAnswer?(context: RunContext, step: Step, reply: Reply): StepResult | undefined
  /** Reacts to a text that does not answer the step and starts no other auto-reply. */
  handleUnrelatedText?(context: RunContext, step: Step, text: string): StepResult
}
