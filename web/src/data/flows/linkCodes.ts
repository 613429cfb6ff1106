import type { Flow, FlowLink, FlowStep, StepOf } from '../../../../shared/flows/flow.ts'
import { createLink } from './flowActions.ts'

const hasLink = (step: FlowStep): step is StepOf<'message'> & { link: FlowLink } =>
  step.type === 'message' && step.link !== null

export const lacksLinkCode = (step: FlowStep): boolean => hasLink(step) && !step.link.code

/** Whether something, such as a closed tab, has cut off its first saving. */
export const isHalfSaved = ({ enabled, steps }: Flow): boolean => !enabled && steps.some(lacksLinkCode)

/** Gives each link the short one that one of the known steps has for its address: it leads there for good. */
export function withLinkCodes(steps: FlowStep[], known: FlowStep[]): FlowStep[] {
  const left = known.filter(hasLink)
  return steps.map((step) => {
    if (!hasLink(step)) return step
    const found = left.find(({ link }) => link.url === step.link.url)
    if (found) left.splice(left.indexOf(found), 1)
    return { ...step, link: { ...step.link, code: found?.link.code ?? null } }
  })
}

/** Gives each link that has none a short one. The server must have the auto-reply by then. */
export async function withNewLinks(wsId: string, flowId: string, steps: FlowStep[]): Promise<FlowStep[]> {
  const coded = [...steps]
  for (const [stepIndex, step] of steps.entries()) {
    if (!hasLink(step) || step.link.code) continue
    const { code } = await createLink({ wsId, flowId, stepIndex, url: step.link.url })
    coded[stepIndex] = { ...step, link: { ...step.link, code } }
  }
  return coded
}
