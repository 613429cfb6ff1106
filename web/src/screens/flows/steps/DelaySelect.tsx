/*
 * Offers a fixed list of delays in minutes as a select, and a variant with the delays and labels
 * for stories. The stored value is added to the options if the list lacks it.
 */
import { Field } from '../../../components/forms/Field.tsx'
import { STORY_DELAYS } from '../../../data/flows/flowLabels.ts'
import { useT } from '../../../i18n/useT.ts'

interface DelaySelectProps {
  label: string
  delays: readonly number[]
  labelOf: (minutes: number) => string
  value: number
  onChange: (minutes: number) => void
}

export function DelaySelect({ label, delays, labelOf, value, onChange }: DelaySelectProps) {
  // With delays 5, 10, 30 and a value of 7, this gives 5, 7, 10, 30. The set drops the value if it
  // is already listed. Without the comparison, sorting would go by text and put 10 before 5.
  const offered = [...new Set([...delays, value])].sort((a, b) => a - b)
  return (
    <Field label={label}>
      <select value={value} onChange={({ target }) => onChange(Number(target.value))}>
        {offered.map((minutes) => (
          <option key={minutes} value={minutes}>
            {labelOf(minutes)}
          </option>
        ))}
      </select>
    </Field>
  )
}

export function StoryDelaySelect(props: Pick<DelaySelectProps, 'value' | 'onChange'>) {
  const { t } = useT()
  return (
    <DelaySelect
      label={t('flows.delay.label')}
      delays={STORY_DELAYS}
      labelOf={(minutes) => (minutes === 0 ? t('flows.delay.none') : t('flows.delay.min', { n: minutes }))}
      {...props}
    />
  )
}
