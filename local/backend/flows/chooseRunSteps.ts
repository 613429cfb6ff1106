import type { FlowStep } from '../../../shared/flows/flow.ts'
import { buttonTitlesOf } from './steps/buttons.ts'

/**
 * The steps with which a contact's run through an auto-reply continues. If steps were only edited since the run began,
 * for example their texts, these are the auto-reply's current steps. If steps or buttons were added, removed or
 * reordered, the run keeps the steps that it began with, so that its buttons lead to the same messages.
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

/** Whether entries were only edited in place. An entry that equals another earlier one has moved. */
const hasSameOrder = (before: string[], after: string[]): boolean =>
  before.length === after.length &&
  after.every((one, index) => one === before[index] || !before.includes(one))

const JUMP_FIELDS = ['target', 'yes', 'no']

/** Leaves out jump targets, which change whenever another step moves. */
const serializeContent = (step: FlowStep): string =>
  JSON.stringify(step, (name, value) => (JUMP_FIELDS.includes(name) ? undefined : value))
