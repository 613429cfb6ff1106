import type { FlowStep } from '../../../shared/flows/flow.ts'
import { buttonTitlesOf } from './steps/buttons.ts'

/**
 * A run is one contact's progress through an auto-reply. Texts that are corrected meanwhile apply to it at once. But if
 * steps or buttons were added, removed or reordered, the run keeps its old steps, so that its buttons lead to the same
 * messages.
 */
export function chooseRunSteps(runSteps: FlowStep[], flowSteps: FlowStep[]): FlowStep[] {
  const isCorrected =
    hasSameOrder(runSteps.map(serializeContent), flowSteps.map(serializeContent)) &&
    runSteps.every((step, index) => {
      const flowStep = flowSteps[index]
      return flowStep?.type === step.type && hasSameOrder(buttonTitlesOf(step), buttonTitlesOf(flowStep))
    })
  return isCorrected ? flowSteps : runSteps
}

/** Whether entries were only edited in place, not moved. */
const hasSameOrder = (before: string[], after: string[]): boolean =>
  before.length === after.length &&
  after.every((one, index) => one === before[index] || !before.includes(one))

const JUMP_FIELDS = ['target', 'yes', 'no']

/** Leaves out jump targets, since they change when other steps move. */
const serializeContent = (step: FlowStep): string =>
  JSON.stringify(step, (name, value) => (JUMP_FIELDS.includes(name) ? undefined : value))
