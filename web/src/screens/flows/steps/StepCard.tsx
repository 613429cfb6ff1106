/*
 * Shows one step of a flow as a card with buttons to move or remove it, and its editor below. The
 * parent owns the list: the card only reports the wish to move or remove, and then renders with
 * its new index. A move is remembered until the next render, so that the focus can be set once the
 * buttons have their new state. Removing asks first if the step has been edited.
 */
import { ArrowDown, ArrowUp, Trash2 } from 'lucide-react'
import { useLayoutEffect, useRef } from 'react'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import type { AdvancedStep } from '../../../data/flows/flowForm.ts'
import { newFlowStep } from '../../../data/flows/newFlowStep.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { formatStepName } from './JumpTargetSelect.tsx'
import { StepEditor } from './StepEditor.tsx'
import type { AnyStepEditorProps } from './stepProps.ts'

interface StepCardProps extends AnyStepEditorProps {
  /**
   * When false, the attribute becomes undefined and is left out. React would otherwise write
   * "false", which a selector for the mere attribute would still match.
   */
  isFaulty: boolean
  onMove: (by: number) => void
  onRemove: () => void
}

const BUTTON_CLASS = 'bm-btn bm-btn-ghost bm-btn-icon bm-btn-small'

export function StepCard({ isFaulty, onMove, onRemove, ...editor }: StepCardProps) {
  const { t } = useT()
  // `editor` holds all remaining props and goes to the step editor unchanged.
  const { step, steps, stepIndex } = editor
  const name = formatStepName(step, stepIndex, t)
  const upButton = useRef<HTMLButtonElement>(null)
  const downButton = useRef<HTMLButtonElement>(null)
  // A ref, because setting it must not cause a render. 0 means that no move is waiting for the
  // focus.
  const movedBy = useRef(0)

  // Keeps the focus on the moved step. At either end of the list, the pressed button becomes disabled, so the other one
  // gets the focus.
  useLayoutEffect(() => {
    // The button for the direction of the move comes first, and the first enabled one gets the
    // focus. Moving the second of three steps down makes it the last one: the down button is now
    // disabled, so the up button is focused.
    const buttons = [upButton.current, downButton.current]
    if (movedBy.current > 0) buttons.reverse()
    if (movedBy.current !== 0) buttons.find((button) => !button?.disabled)?.focus()
    // The effect runs after every render. Without this reset, typing in the step would send the
    // focus back to a button.
    movedBy.current = 0
  })

  // The direction is stored first, because the effect reads it after the render that `onMove`
  // causes.
  function move(by: number) {
    movedBy.current = by
    onMove(by)
  }

  // An untouched step skips the question, since the check on the left ends the expression. If the
  // person declines, nothing happens.
  async function remove() {
    const label = t('flows.adv.remove')
    const isSure =
      isUntouched(step) ||
      (await askConfirm({ title: label, message: name, confirmLabel: label, danger: true }))
    if (isSure) onRemove()
  }

  return (
    <li>
      <fieldset className="bm-flow-step bm-stack" data-faulty={isFaulty || undefined} aria-label={name}>
        <div className="bm-flow-step-head">
          <div>
            <span className="bm-badge bm-badge-accent">{t('flows.adv.stepN', { n: stepIndex + 1 })}</span>
            <strong>{t(`flows.adv.type.${step.type}`)}</strong>
          </div>
          <button
            ref={upButton}
            type="button"
            className={BUTTON_CLASS}
            title={t('flows.adv.up')}
            aria-label={`${t('flows.adv.up')}: ${name}`}
            disabled={stepIndex === 0}
            onClick={() => move(-1)}
          >
            <ArrowUp size={18} aria-hidden />
          </button>
          <button
            ref={downButton}
            type="button"
            className={BUTTON_CLASS}
            title={t('flows.adv.down')}
            aria-label={`${t('flows.adv.down')}: ${name}`}
            disabled={stepIndex === steps.length - 1}
            onClick={() => move(1)}
          >
            <ArrowDown size={18} aria-hidden />
          </button>
          <BusyButton
            className={BUTTON_CLASS}
            title={t('flows.adv.remove')}
            aria-label={`${t('flows.adv.remove')}: ${name}`}
            icon={<Trash2 size={18} aria-hidden />}
            onClick={remove}
          />
        </div>
        <StepEditor {...editor} />
      </fieldset>
    </li>
  )
}

/**
 * Compares the step with a new one of the same type by their JSON text. This includes nested lists
 * such as rules and buttons, and treats a property that is undefined like a missing one. The order
 * of the properties counts too, but a mismatch only leads to the question being asked.
 */
const isUntouched = (step: AdvancedStep) => JSON.stringify(step) === JSON.stringify(newFlowStep(step.type))
