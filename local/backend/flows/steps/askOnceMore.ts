import type { QuestionAnswerType } from '../../../../shared/flows/flow.ts'
import { languageOf } from '../../../language.ts'
import type { Outcome, RunContext } from '../runContext.ts'
import { FLOW_TEXTS } from '../texts.ts'

/** An answer that does not fit may be given again; after that the automation goes on without it. */
export function askOnceMore(
  { services, workspace, run }: RunContext,
  expected: QuestionAnswerType,
  invalidText: string,
): Outcome {
  if (run.turns) return {}
  const text = invalidText || FLOW_TEXTS[languageOf(services.records, workspace)].unfit[expected]
  return { say: [{ text }], waitsFor: run.waitsFor, turns: 1 }
}
