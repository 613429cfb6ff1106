import type { Flow, FlowStep } from '../../../../shared/flows/flow.ts'
import { createLink } from './flowActions.ts'

export const lacksLinkCode = (step: FlowStep): boolean =>
  step.type === 'message' && step.link !== null && !step.link.code

/** Whether something, such as a closed tab, has cut off its first saving. */
export const isHalfSaved = ({ enabled, steps }: Flow): boolean => !enabled && steps.some(lacksLinkCode)

/** Gives each new link its short one. The server must have the automation by then. */
export async function withLinkCodes(wsId: string, flowId: string, steps: FlowStep[]): Promise<FlowStep[]> {
  const coded = [...steps]
  for (const [stepIndex, step] of steps.entries()) {
    if (step.type !== 'message' || !step.link || step.link.code) continue
    const { code } = await createLink({ wsId, flowId, stepIndex, url: step.link.url })
    coded[stepIndex] = { ...step, link: { ...step.link, code } }
  }
  return coded
}
