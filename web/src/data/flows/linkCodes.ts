import type { Flow, FlowLink, FlowStep, StepOf } from '../../../../shared/flows/flow.ts'
import { createLink } from './flowActions.ts'

const hasLink = (step: FlowStep): step is StepOf<'message'> & { link: FlowLink } =>
  step.type === 'message' && step.link !== null

export const lacksLinkCode = (step: FlowStep): boolean => hasLink(step) && !step.link.code

/** The first save is unfinished: some links still lack their codes. */
export const isHalfSaved = ({ enabled, steps }: Flow): boolean => !enabled && steps.some(lacksLinkCode)

/** A code always redirects to the same URL, so a link whose URL has changed needs a new code. */
export function reuseLinkCodes(steps: FlowStep[], known: FlowStep[]): FlowStep[] {
  const unusedSteps = known.filter(hasLink)
  return steps.map((step) => {
    if (!hasLink(step)) return step
    const found = unusedSteps.find(({ link }) => link.url === step.link.url)
    if (found) unusedSteps.splice(unusedSteps.indexOf(found), 1)
    return { ...step, link: { ...step.link, code: found?.link.code ?? null } }
  })
}

/** The server must already have the auto-reply. */
export async function createMissingLinkCodes(
  wsId: string,
  flowId: string,
  steps: FlowStep[],
): Promise<FlowStep[]> {
  const result = [...steps]
  for (const [stepIndex, step] of steps.entries()) {
    if (!hasLink(step) || step.link.code) continue
    const { code } = await createLink({ wsId, flowId, stepIndex, url: step.link.url })
    result[stepIndex] = { ...step, link: { ...step.link, code } }
  }
  return result
}
