/*
 * Edits a reply that consists of a text and a button label, for any group of form values that
 * contains these two. The opening message uses it with its own label for the button.
 */
import type { ReactNode } from 'react'
import { ButtonTextField } from '../../../components/flows/ButtonTextField.tsx'
import { TextField } from '../../../components/flows/TextField.tsx'
import type { ReplyText } from '../../../data/flows/flowForm.ts'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import type { FormFieldProps } from './formFieldProps.ts'

interface ReplyFieldsProps<Group> {
  value: Group
  onChange: (value: Group) => void
  buttonLabel: string
  buttonHint?: ReactNode
}

export function ReplyFields<Group extends ReplyText>({
  value,
  onChange,
  buttonLabel,
  buttonHint,
}: ReplyFieldsProps<Group>) {
  const { t } = useT()
  // The setter works on the two reply properties alone. Merging its result into the old value
  // keeps whatever else the group contains.
  const field = bindFields<ReplyText>(value, (changed) => onChange({ ...value, ...changed }))
  return (
    <>
      <TextField label={t('flows.opening.label')} rows={3} focused {...field('text')} />
      <ButtonTextField label={buttonLabel} hint={buttonHint} {...field('button')} />
    </>
  )
}

export function OpeningFields(props: FormFieldProps<'opening'>) {
  const { t } = useT()
  return <ReplyFields {...props} buttonLabel={t('flows.opening.button')} />
}
