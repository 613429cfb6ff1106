/*
 * Edits a waiting step: an amount with its unit, an optional time window and optional weekdays.
 * The two optional parts are stored as null when they are not used, so the switch and the weekday
 * choice translate between null and what they show. All changes pass through one `bindFields`
 * setter per property.
 */
import { DELAY_MAX_AMOUNT, type DelayUnit } from '../../../../../shared/flows/flow.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { keepNumberOnWheel } from '../../../components/forms/NumberInput.tsx'
import { SwitchToggle } from '../../../components/forms/SwitchToggle.tsx'
import { WeekdayChoice } from '../../../components/forms/WeekdayChoice.tsx'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import { HoursFields } from './HoursFields.tsx'
import type { StepEditorProps } from './stepProps.ts'

const DELAY_UNITS: readonly DelayUnit[] = ['minutes', 'hours', 'days']
/**
 * Turning the switch on fills in these hours, and turning it off stores null. Hours that were set
 * before are therefore lost: off and on again starts at 08:00 to 21:00.
 */
const DAYTIME = { from: '08:00', to: '21:00' }

/**
 * `weekdays` is null rather than an empty list when no day is chosen. The choice gets an empty
 * list for null, and an empty result is turned back into null.
 */
export function DelayStepEditor({ step, onChange }: StepEditorProps<'delay'>) {
  const { t } = useT()
  const field = bindFields(step, onChange)

  return (
    <>
      <div className="bm-flow-wait">
        <Field label={t('flows.adv.delay.amount')}>
          <input
            type="number"
            inputMode="numeric"
            min={1}
            max={DELAY_MAX_AMOUNT}
            value={step.amount}
            onWheel={keepNumberOnWheel}
            onChange={({ target }) => field('amount').onChange(amountFrom(target.value))}
          />
        </Field>
        <select
          className="bm-input"
          aria-label={DELAY_UNITS.map((unit) => t(`flows.adv.delay.${unit}`)).join(', ')}
          value={step.unit}
          onChange={({ target }) => field('unit').onChange(target.value as DelayUnit)}
        >
          {DELAY_UNITS.map((unit) => (
            <option key={unit} value={unit}>
              {t(`flows.adv.delay.${unit}`)}
            </option>
          ))}
        </select>
      </div>
      <SwitchToggle
        label={t('flows.adv.delay.between')}
        checked={step.between !== null}
        onChange={(isOn) => field('between').onChange(isOn ? DAYTIME : null)}
      />
      {step.between && <HoursFields value={step.between} onChange={field('between').onChange} />}
      <WeekdayChoice
        label={t('flows.adv.delay.weekdays')}
        value={step.weekdays ?? []}
        onChange={(days) => field('weekdays').onChange(days.length > 0 ? days : null)}
      />
      <p className="bm-hint">{t('flows.adv.delay.hint')}</p>
    </>
  )
}

/**
 * Empty text stays empty, because Number('') is 0 and the field would show a 0 as soon as it is
 * cleared. Otherwise "2.9" becomes 2 and "-3" becomes 0.
 */
const amountFrom = (text: string) => (text === '' ? '' : Math.max(0, Math.trunc(Number(text))))
