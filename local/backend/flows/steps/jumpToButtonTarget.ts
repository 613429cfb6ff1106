import type { FlowButton } from '../../../../shared/flows/flow.ts'
import type { Reply, RunContext, StepResult } from '../runContext.ts'
import { handOverToMembers } from './handOverToMembers.ts'

/**
 * Goes on with the step that the chosen button leads to. A `target` of -1 ends the auto-reply. If the step doesn't
 * exist, a member has to answer the contact. Undefined if the reply chooses no button.
 */
export function jumpToButtonTarget(
  context: RunContext,
  { buttons }: { buttons: FlowButton[] },
  { buttonIndex }: Reply,
): StepResult | undefined {
  const chosen = buttons[buttonIndex]
  if (!chosen) return undefined
  const to = chosen.target ?? context.run.step + 1
  if (to !== -1 && !context.steps[to]) handOverToMembers(context)
  return { nextStep: to }
}
