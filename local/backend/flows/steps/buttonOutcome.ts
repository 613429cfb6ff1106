import type { FlowButton } from '../../../../shared/flows/flow.ts'
import type { Outcome, Reply, RunContext } from '../runContext.ts'
import { leaveToMembers } from './leaveToMembers.ts'

/** Continues with the target of the tapped button. If there is no such step, a member has to answer the contact. */
export function buttonOutcome(
  context: RunContext,
  { buttons }: { buttons: FlowButton[] },
  { button }: Reply,
): Outcome | undefined {
  const chosen = buttons[button]
  if (!chosen) return undefined
  const to = chosen.target ?? context.run.step + 1
  if (to !== -1 && !context.steps[to]) leaveToMembers(context)
  return { to }
}
