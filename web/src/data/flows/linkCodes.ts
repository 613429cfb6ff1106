import type { Flow, FlowLink, FlowStep, StepOf } from '../../../../shared/flows/flow.ts'
import { createLink } from './flowActions.ts'

const hasLink = (step: FlowStep): step is StepOf<'message'> & { link: FlowLink } =>
  step.type === 'message' && step.link !== null

export const lacksLinkCode = (step: FlowStep): boolean => hasLink(step) && !step.link.code

/**
 * Whether the first save is unfinished. It stores the auto-reply turned off, and then adds the codes of its short
 * links.
 */
export const isHalfSaved = ({ enabled, steps }: Flow): boolean => !enabled && steps.some(lacksLinkCode)

/**
 * Gives each link the code of a `known` link with the same URL. Each code is used only once. The other links get null
 * and need a new code, since a code always redirects to the same URL.
 */
export function reuseLinkCodes(steps: FlowStep[], known: FlowStep[]): FlowStep[] {
  const unusedSteps = known.filter(hasLink)
  return steps.map((step) => {
    if (!hasLink(step)) return step
    const found = unusedSteps.find(({ link }) => link.url === step.link.url)
    if (found) unusedSteps.splice(unusedSteps.indexOf(found), 1)
    return { ...step, link: { ...step.link, code: found?.link.code ?? null } }
  })
}

/** The auto-reply must already be stored on the server. Otherwise `createLink` fails. */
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
