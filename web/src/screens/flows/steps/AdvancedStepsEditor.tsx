/*
 * Edits the list of advanced steps of an auto-reply: add, change, move and remove. The steps
 * belong to the parent, and each action passes a complete new list to `onChange`. Kept here are
 * only the row keys, the open state of the type menu and a counter that triggers the focus after
 * an addition. The keys have to follow the same moves and removals as the steps.
 */
import { Plus, X } from 'lucide-react'
import { useEffect, useId, useRef, useState } from 'react'
import { focusNewEntry } from '../../../components/forms/focusNewEntry.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import {
  ADVANCED_STEP_TYPES,
  type AdvancedStep,
  type AdvancedStepType,
} from '../../../data/flows/flowForm.ts'
import { moveStep, removeStep } from '../../../data/flows/moveSteps.ts'
import { replaceStep } from '../../../data/flows/newFields.ts'
import { newFlowStep } from '../../../data/flows/newFlowStep.ts'
import { useT } from '../../../i18n/useT.ts'
import { StepCard } from './StepCard.tsx'
import type { StepContext } from './stepProps.ts'
import { useRowKeys } from './useRowKeys.ts'
import './AdvancedSteps.css'

interface AdvancedStepsEditorProps extends StepContext {
  value: AdvancedStep[]
  onChange: (steps: AdvancedStep[]) => void
  /**
   * Replaces the button for adding with a notice. Existing steps can still be changed, moved and
   * removed.
   */
  atCap: boolean
  /** The index of the step with an error; -1 for none. */
  faulty?: number
}

/**
 * Defined outside the component so that the ref stays the same function. An inline function would
 * be called again on each render and scroll each time. React passes null on unmount, hence the
 * `?.`.
 */
const scrollIntoView = (element: HTMLElement | null) => void element?.scrollIntoView({ block: 'nearest' })

export function AdvancedStepsEditor({
  value,
  onChange,
  atCap,
  faulty = -1,
  ...context
}: AdvancedStepsEditorProps) {
  const { t } = useT()
  const [isAdding, setIsAdding] = useState(false)
  const titleId = useId()
  const section = useRef<HTMLElement>(null)
  // A step is identified only by its position here. With the index as key, the state and focus
  // inside a card would stay at the old position after a move.
  const [keys, reorder] = useRowKeys(value.length)
  // A counter and not a flag, so that the effect runs for each addition. At 0, on mount, nothing
  // is focused.
  const [additions, setAdditions] = useState(0)

  // Focusing has to wait for the render in which the parent has passed the longer list, since the
  // new row doesn't exist before.
  useEffect(() => {
    if (additions > 0) focusNewEntry(section.current?.querySelector('ol > li:last-child'))
  }, [additions])

  // Leaves the keys alone: `useRowKeys` gets the new length with the next render.
  function add(type: AdvancedStepType) {
    onChange([...value, newFlowStep(type)])
    setIsAdding(false)
    setAdditions(additions + 1)
  }

  // Swaps two neighbours, so `by` has to be 1 or -1 and a step must exist on that side.
  function move(position: number, by: number) {
    // The lower of the two positions. Moving position 2 by -1 gives 1, and the keys a, b, c become
    // a, c, b. Moving position 1 by 1 gives the same.
    const first = Math.min(position, position + by)
    reorder((old) => old.toSpliced(first, 2, ...old.slice(first, first + 2).reverse()))
    onChange(moveStep(value, position, by))
  }

  function remove(position: number) {
    reorder((old) => old.toSpliced(position, 1))
    onChange(removeStep(value, position))
    // The focused button disappears with its card, so the focus would be lost. The section can
    // take it because of its `tabIndex` of -1.
    section.current?.focus({ preventScroll: true })
  }

  return (
    <section ref={section} className="bm-stack" aria-labelledby={titleId} tabIndex={-1}>
      <div>
        <h3 id={titleId}>{t('flows.adv.title')}</h3>
        <p className="bm-hint">{t('flows.adv.hint')}</p>
      </div>
      {value.length > 0 && (
        <ol className="bm-flow-steps">
          {value.map((step, position) => (
            <StepCard
              key={keys[position]}
              step={step}
              steps={value}
              stepIndex={position}
              context={context}
              isFaulty={position === faulty}
              onChange={(changed) => onChange(replaceStep(value, position, changed, context.fieldDefs))}
              onMove={(by) => move(position, by)}
              onRemove={() => remove(position)}
            />
          ))}
        </ol>
      )}
      {atCap ? (
        <p className="bm-muted">{t('flows.adv.max')}</p>
      ) : (
        <>
          <BusyButton
            icon={isAdding ? <X size={16} aria-hidden /> : <Plus size={16} aria-hidden />}
            onClick={() => setIsAdding(!isAdding)}
          >
            {t(isAdding ? 'common.cancel' : 'flows.adv.add')}
          </BusyButton>
          {isAdding && (
            <div ref={scrollIntoView} className="bm-choices">
              {ADVANCED_STEP_TYPES.map((type) => (
                <BusyButton key={type} className="bm-choice" onClick={() => add(type)}>
                  {t(`flows.adv.type.${type}`)}
                </BusyButton>
              ))}
            </div>
          )}
        </>
      )}
    </section>
  )
}
