import type { QuestionAnswerType } from '../../../../shared/flows/flow.ts'
import { parseAnswer } from '../../../../shared/inbox/typedAnswers.ts'
import { flowTextsOf } from '../flowTexts.ts'
import type { RunContext, StepResult } from '../runContext.ts'

/**
 * Answers an invalid reply, such as "Tuesday" to a question for an e-mail address, with `invalidText`. After a second
 * invalid reply, or a "no", the auto-reply goes on without an answer.
 */
export function askAgain(
  { services, workspace, run }: RunContext,
  expected: QuestionAnswerType,
  invalidText: string,
  reply: string,
): StepResult {
  if (run.turns || parseAnswer('yesno', reply) === false) return {}
  const text = invalidText || flowTextsOf(services.records, workspace).invalidAnswer[expected]
  return { messages: [{ text }], waitsFor: run.waitsFor, turns: 1 }
}
