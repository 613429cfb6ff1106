import { type ComponentProps, useState } from 'react'
import { FIELD_LABEL_LENGTH, type FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { TextField } from '../../../components/flows/TextField.tsx'
import type { FieldChoice } from '../../../data/flows/flowForm.ts'
import { buildFieldKey } from '../../../data/inbox/standardFields.ts'
import { useT } from '../../../i18n/useT.ts'

interface FieldKeyPickerProps extends Omit<ComponentProps<'select'>, 'onChange'> {
  fieldDefs: FieldDef[]
  choice: FieldChoice
  /** Passes the `type` of a field that was picked from the list, and none while a name is typed. */
  onChange: (choice: FieldChoice, type?: string) => void
  /** Whether saving the auto-reply creates a field that does not exist yet. */
  creates?: boolean
}

const CUSTOM_FIELD_KEY = '__custom__'

export function FieldKeyPicker({
  fieldDefs,
  choice: { key, fieldLabel },
  onChange,
  creates = false,
  className = 'bm-input',
  ...select
}: FieldKeyPickerProps) {
  const { t } = useT()
  const [isCustomChosen, setIsCustomChosen] = useState(false)
  const find = (id: string) => fieldDefs.find((field) => field.id === id)
  const hasNoFields = creates && fieldDefs.length === 0
  // Saving does not create a deleted field again, unless its name is typed.
  const isDeleted = key !== '' && fieldLabel === undefined && !find(key)
  // The text field stays open even while the typed name matches an existing field.
  const isNameTyped = hasNoFields || fieldLabel !== undefined || isDeleted
  const createsField = creates && !isDeleted

  function choose(chosen: string) {
    const isCustom = chosen === CUSTOM_FIELD_KEY
    setIsCustomChosen(isCustom)
    if (isCustom) onChange({ key: '', fieldLabel: '' })
    else onChange({ key: chosen, fieldLabel: undefined }, find(chosen)?.type)
  }

  return (
    <>
      <select
        name="field-key"
        className={className}
        value={isNameTyped ? CUSTOM_FIELD_KEY : key}
        onChange={({ target }) => choose(target.value)}
        {...select}
      >
        {!hasNoFields && <option value="">{t('flows.adv.field.key')}</option>}
        {fieldDefs.map(({ id, label }) => (
          <option key={id} value={id}>
            {label}
          </option>
        ))}
        <option value={CUSTOM_FIELD_KEY}>
          {t(createsField ? 'flows.adv.field.new' : 'flows.adv.field.custom')}
        </option>
      </select>
      {isNameTyped && (
        <TextField
          name="field-key"
          label={t('flows.adv.field.name')}
          hint={createsField && !find(key) && t('flows.adv.field.createHint')}
          placeholder={t('flows.adv.field.namePlaceholder')}
          autoComplete="off"
          maxLength={FIELD_LABEL_LENGTH}
          focused={isCustomChosen}
          value={fieldLabel ?? key}
          onChange={(name) => onChange({ key: buildFieldKey(t, name), fieldLabel: name })}
        />
      )}
    </>
  )
}
