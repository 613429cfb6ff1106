/*
 * Edits a follow-up message: its delay, its text and whether it depends on a missing click. The
 * parent owns the values, and `bindFields` supplies a value and a setter for each property.
 */
import { TextField } from '../../../components/flows/TextField.tsx'
import { SwitchToggle } from '../../../components/forms/SwitchToggle.tsx'
import { delayLabel, FOLLOW_UP_DELAYS } from '../../../data/flows/flowLabels.ts'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import { DelaySelect } from './DelaySelect.tsx'
import type { FormFieldProps } from './formFieldProps.ts'

export function FollowUpFields({ value, onChange }: FormFieldProps<'followUp'>) {
  const { t } = useT()
  // The select and the text field take both as props. The switch expects `checked` instead of
  // `value`, so it gets the setter alone.
  const field = bindFields(value, onChange)
  return (
    <>
      <DelaySelect
        label={t('flows.addons.followUpDelay')}
        delays={FOLLOW_UP_DELAYS}
        labelOf={(minutes) => delayLabel(minutes, t)}
        {...field('delayMinutes')}
      />
      <TextField label={t('flows.addons.followUpText')} rows={2} {...field('text')} />
      <SwitchToggle
        label={t('flows.addons.followUpOnlyNoClick')}
        checked={value.onlyIfNoClick}
        onChange={field('onlyIfNoClick').onChange}
      />
    </>
  )
}
