/*
 * Lets a step choose where the flow continues: at the next step, nowhere, or at another step of
 * the list. It also builds the step names that the options show, which other components can reuse.
 */
import type { ReactNode } from 'react'
import type { StepTarget } from '../../../../../shared/flows/flow.ts'
import { Field } from '../../../components/forms/Field.tsx'
import type { AdvancedStep } from '../../../data/flows/flowForm.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import type { T } from '../../../i18n/useT.ts'
import { useT } from '../../../i18n/useT.ts'

interface JumpTargetSelectProps {
  label: ReactNode
  steps: AdvancedStep[]
  /** The index of the step that jumps. */
  self: number
  /**
   * Null means the next step, -1 means stop, and other numbers are zero-based indexes into
   * `steps`.
   */
  value: StepTarget
  onChange: (target: StepTarget) => void
}

/**
 * `position` counts from zero and the shown number from one, so position 0 is shown as step 1.
 */
export const formatStepName = ({ type }: AdvancedStep, position: number, t: T): string =>
  formatNameAndValue(t('flows.adv.stepN', { n: position + 1 }), t(`flows.adv.type.${type}`))

/**
 * An empty option value has to be checked before the conversion, because Number('') is 0 and would
 * select the first step. The step itself is left out, but the others keep their index in the full
 * list.
 */
export function JumpTargetSelect({ label, steps, self, value, onChange }: JumpTargetSelectProps) {
  const { t } = useT()
  return (
    <Field label={label}>
      <select
        value={value ?? ''}
        onChange={({ target }) => onChange(target.value === '' ? null : Number(target.value))}
      >
        <option value="">{t('flows.adv.next')}</option>
        <option value={-1}>{t('flows.adv.stop')}</option>
        {steps.map(
          (step, position) =>
            position !== self && (
              // biome-ignore lint/suspicious/noArrayIndexKey: the value of the option is the index.
              <option key={position} value={position}>
                {formatStepName(step, position, t)}
              </option>
            ),
        )}
      </select>
    </Field>
  )
}
