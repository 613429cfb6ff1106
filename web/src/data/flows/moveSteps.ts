import type { StepTarget } from '../../../../shared/flows/flow.ts'
import type { AdvancedStep } from './flowForm.ts'

type Change = (target: StepTarget) => StepTarget

export const mapJumpTargets = (steps: readonly AdvancedStep[], change: Change): AdvancedStep[] =>
  steps.map((step) => changeTargetsOf(step, change))

function changeTargetsOf(step: AdvancedStep, change: Change): AdvancedStep {
  switch (step.type) {
    case 'condition':
      return { ...step, yes: change(step.yes), no: change(step.no) }
    case 'message': {
      const buttons = step.buttons.map((button) => ({ ...button, target: change(button.target) }))
      return { ...step, buttons }
    }
    case 'question':
    case 'delay':
    case 'addTag':
    case 'removeTag':
    case 'setField':
      return step
  }
}

/** Swaps a step with the one before it (`by` is -1) or after it (1). Jumps to the two steps are adjusted. */
export function moveStep(steps: readonly AdvancedStep[], position: number, by: number): AdvancedStep[] {
  const newPosition = position + by
  const step = steps[position]
  const neighbour = steps[newPosition]
  if (!step || !neighbour) return [...steps]
  return mapJumpTargets(steps.with(position, neighbour).with(newPosition, step), (target) => {
    if (target === position) return newPosition
    return target === newPosition ? position : target
  })
}

/** A jump to the removed step becomes null: the auto-reply then continues with the step after the jump. */
export const removeStep = (steps: readonly AdvancedStep[], position: number): AdvancedStep[] =>
  mapJumpTargets(steps.toSpliced(position, 1), (target) => {
    if (target === position) return null
    return target !== null && target > position ? target - 1 : target
  })
