/*
 * Maps each type of step to the handler that executes it. The `Record` type makes a step type
 * without a handler a compile error.
 */
import type { FlowStep } from '../../../../shared/flows/flow.ts'
import { aiReply } from './aiReply.ts'
import { collectEmail } from './collectEmail.ts'
import { condition } from './condition.ts'
import { delay } from './delay.ts'
import { followGate } from './followGate.ts'
import { followUp } from './followUp.ts'
import { message } from './message.ts'
import { question } from './question.ts'
import type { StepHandler } from './StepHandler.ts'
import { setField } from './setField.ts'
import { tags } from './tags.ts'

/**
 * A handler accepts its own kind of step, though the type here says `FlowStep`. Look it up by the
 * `type` of the step that is passed to it.
 */
export const STEP_HANDLERS: Record<FlowStep['type'], StepHandler<FlowStep>> = {
  message,
  followGate,
  collectEmail,
  followUp,
  aiReply,
  delay,
  condition,
  addTag: tags,
  removeTag: tags,
  question,
  setField,
}
