import { TextField } from '../../../components/ui/TextField.tsx'
import type { ReplyText } from '../../../data/flows/flowForm.ts'
import { useT } from '../../../i18n/useT.ts'
import { fieldsOf } from './fieldsOf.ts'
import type { GroupProps } from './groupProps.ts'

interface ReplyFieldsProps<Group> {
  value: Group
  onChange: (value: Group) => void
  buttonLabel: string
}

function ReplyFields<Group extends ReplyText>({ value, onChange, buttonLabel }: ReplyFieldsProps<Group>) {
  const { t } = useT()
  const field = fieldsOf<ReplyText>(value, (changed) => onChange({ ...value, ...changed }))
  return (
    <>
      <TextField label={t('flows.opening.label')} rows={3} focused {...field('text')} />
      <TextField label={buttonLabel} maxLength={20} {...field('button')} />
    </>
  )
}

/** The question that comes before the link. */
export function OpeningFields(props: GroupProps<'opening'>) {
  const { t } = useT()
  return <ReplyFields {...props} buttonLabel={t('flows.opening.button')} />
}

/** The one message of an automation that sends no more. */
export function ReplyMessageFields(props: GroupProps<'thanks' | 'message'>) {
  const { t } = useT()
  return <ReplyFields {...props} buttonLabel={t('flows.button')} />
}
