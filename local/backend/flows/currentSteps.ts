import type { FlowStep } from '../../../shared/flows/flow.ts'
import { buttonTitlesOf } from './steps/buttons.ts'

/**
 * The steps with which a run continues. If only texts were corrected, these are the auto-reply's current steps. If
 * steps or buttons were added, removed or reordered, the run keeps the steps that it began with, so that its buttons
 * lead to the same messages.
 */
export function currentSteps(begun: FlowStep[], today: FlowStep[]): FlowStep[] {
  const isCorrected =
    isInPlace(begun.map(contentOf), today.map(contentOf)) &&
    begun.every((step, index) => {
      const now = today[index]
      return now?.type === step.type && isInPlace(buttonTitlesOf(step), buttonTitlesOf(now))
    })
  return isCorrected ? today : begun
}

/** Whether no entry has moved: each is unchanged, or a text that was not in the list before. */
const isInPlace = (begun: string[], today: string[]): boolean =>
  begun.length === today.length && today.every((one, index) => one === begun[index] || !begun.includes(one))

const JUMPS = ['target', 'yes', 'no']

/** Leaves out jump targets, which change whenever another step moves. */
const contentOf = (step: FlowStep): string =>
  JSON.stringify(step, (name, value) => (JUMPS.includes(name) ? undefined : value))
