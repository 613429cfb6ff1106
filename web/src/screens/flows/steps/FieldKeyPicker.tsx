import { type ComponentProps, useState } from 'react'
import { type FieldDef, fieldKeyFrom } from '../../../../../shared/inbox/fieldDef.ts'
import { useT } from '../../../i18n/useT.ts'

interface FieldKeyPickerProps extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  fieldDefs: FieldDef[]
  value: string
  /** The type is missing for a key that was typed. */
  onChange: (key: string, type?: string) => void
}

/** The choice that a key is typed after. */
const CUSTOM_FIELD_KEY = '__custom__'

const NAME = 'field-key'

/** A contact field: one of the workspace's, or any other by its key. */
export function FieldKeyPicker({
  fieldDefs,
  value,
  onChange,
  className = 'bm-input',
  ...select
}: FieldKeyPickerProps) {
  const { t } = useT()
  // A key that comes to equal a field's is still being typed.
  const [isTyping, setIsTyping] = useState(false)
  const isCustom = isTyping || (value !== '' && !fieldDefs.some(({ id }) => id === value))

  function choose(choice: string) {
    const isOwn = choice === CUSTOM_FIELD_KEY
    setIsTyping(isOwn)
    if (isOwn) onChange('')
    else onChange(choice, fieldDefs.find(({ id }) => id === choice)?.type)
  }

  function type(text: string) {
    setIsTyping(true)
    onChange(fieldKeyFrom(text))
  }

  return (
    <>
      <select
        name={NAME}
        className={className}
        value={isCustom ? CUSTOM_FIELD_KEY : value}
        onChange={({ target }) => choose(target.value)}
        {...select}
      >
        <option value="">{t('flows.adv.field.key')}</option>
        {fieldDefs.map(({ id, label }) => (
          <option key={id} value={id}>
            {label}
          </option>
        ))}
        <option value={CUSTOM_FIELD_KEY}>{t('flows.adv.field.custom')}</option>
      </select>
      {isCustom && (
        <input
          name={NAME}
          className="bm-input"
          aria-label={t('flows.adv.field.custom')}
          autoCapitalize="none"
          autoComplete="off"
          spellCheck={false}
          maxLength={30}
          placeholder="my_field"
          value={value}
          onChange={({ target }) => type(target.value)}
        />
      )}
    </>
  )
}
