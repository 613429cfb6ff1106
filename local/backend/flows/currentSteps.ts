import type { FlowStep } from '../../../shared/flows/flow.ts'
import { buttonsOf } from './steps/buttons.ts'

/**
 * The steps that whoever has `begun` an auto-reply goes on with, and that their taps lead to. A corrected text reaches
 * them too. Where steps or buttons came, went or changed places, they keep those they know.
 */
export function currentSteps(begun: FlowStep[], today: FlowStep[]): FlowStep[] {
  const isCorrected =
    isInPlace(begun.map(contentOf), today.map(contentOf)) &&
    begun.every((step, index) => {
      const now = today[index]
      return now?.type === step.type && isInPlace(buttonsOf(step), buttonsOf(now))
    })
  return isCorrected ? today : begun
}

const isInPlace = (begun: string[], today: string[]): boolean =>
  begun.length === today.length && today.every((one, index) => one === begun[index] || !begun.includes(one))

const JUMPS = ['target', 'yes', 'no']

/** Without where it leads, which changes when another step moves. */
const contentOf = (step: FlowStep): string =>
  JSON.stringify(step, (name, value) => (JUMPS.includes(name) ? undefined : value))
