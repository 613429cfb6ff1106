/*
 * Edits the three texts of the follow gate: the message, the label of its button and the reply for
 * people who are not following. Each input gets its value and setter from `bindFields`, so the
 * parent holds the whole group.
 */
import { ButtonTextField } from '../../../components/flows/ButtonTextField.tsx'
import { TextField } from '../../../components/flows/TextField.tsx'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import type { FormFieldProps } from './formFieldProps.ts'

export function FollowGateFields({ value, onChange }: FormFieldProps<'followGate'>) {
  const { t } = useT()
  const field = bindFields(value, onChange)
  return (
    <>
      <TextField label={t('flows.addons.followText')} rows={2} {...field('text')} />
      <ButtonTextField label={t('flows.addons.followButton')} {...field('buttonLabel')} />
      <TextField label={t('flows.addons.followNo')} rows={2} {...field('notFollowingText')} />
    </>
  )
}
