/*
 * Edits a time range with two time inputs, either bare or inside a card that switches it on and
 * off. The card passes its whole value on to the inputs, which hand it back with only the times
 * changed.
 */
import type { TimeRange } from '../../../../../shared/flows/flow.ts'
import { TextField } from '../../../components/flows/TextField.tsx'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import type { FormFieldProps } from './formFieldProps.ts'
import { ToggleCard } from './ToggleCard.tsx'
import './HoursFields.css'

interface HoursFieldsProps<Range> {
  value: Range
  onChange: (value: Range) => void
}

export function HoursFields<Range extends TimeRange>({ value, onChange }: HoursFieldsProps<Range>) {
  const { t } = useT()
  // The old value is spread first to keep properties beyond the two times. Changing `from` to
  // 09:00 in a value with `on: true` must not lose `on`, which the toggle below relies on.
  const field = bindFields<TimeRange>(value, (changed) => onChange({ ...value, ...changed }))
  return (
    <div className="bm-flow-hours">
      <TextField type="time" label={t('flows.hours.from')} {...field('from')} />
      <TextField type="time" label={t('flows.hours.to')} {...field('to')} />
    </div>
  )
}

export function HoursToggle({ value, onChange }: FormFieldProps<'hours'>) {
  const { t } = useT()
  return (
    <ToggleCard
      label={t('flows.hours.toggle')}
      hint={t('flows.hours.hint')}
      on={value.on}
      onToggle={bindFields(value, onChange)('on').onChange}
    >
      <HoursFields value={value} onChange={onChange} />
    </ToggleCard>
  )
}
