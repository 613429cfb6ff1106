import { ActionSelect } from '../../../components/forms/ActionSelect.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useT } from '../../../i18n/useT.ts'

interface MailchimpChoiceFieldProps {
  label: string
  options: { id: string; name: string }[] | null
  value: string
  disabled: boolean
  onPick: (id: string) => void
}

/**
 * If the loaded options lack `value`, shows "None". A select would otherwise show its first option, as if it were
 * chosen.
 */
export function MailchimpChoiceField({ label, options, value, disabled, onPick }: MailchimpChoiceFieldProps) {
  const { t } = useT()
  const isAvailable = options?.some(({ id }) => id === value)
  return (
    <Field label={label}>
      <ActionSelect value={value} disabled={disabled || !options?.length} onPick={onPick}>
        {!isAvailable && (
          <option value={value} disabled>
            {t(options ? 'common.none' : 'app.loading')}
          </option>
        )}
        {options?.map(({ id, name }) => (
          <option key={id} value={id}>
            {name}
          </option>
        ))}
      </ActionSelect>
    </Field>
  )
}
