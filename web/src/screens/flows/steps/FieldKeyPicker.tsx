import { type ComponentProps, useRef, useState } from 'react'
import type { FieldDef, FieldType } from '../../../../../shared/inbox/fieldDef.ts'
import { FIELD_LABEL_LENGTH } from '../../../data/inbox/fieldDefs.ts'
import { fieldKeyOf } from '../../../data/inbox/standardFields.ts'
import { useT } from '../../../i18n/useT.ts'
import { NewFieldButton } from './NewFieldButton.tsx'
import type { StepSource } from './stepProps.ts'

interface FieldKeyPickerProps extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  source: StepSource
  value: string
  /** The type is missing for a field that was written. */
  onChange: (key: string, type?: string) => void
  /** Of a field that can be created here. Without it none can. */
  newType?: FieldType
}

/** The choice that a field is written after. */
const CUSTOM_FIELD_KEY = '__custom__'

/** A contact field: one of the workspace's, or any other by its name, which its key follows from. */
export function FieldKeyPicker({
  source,
  value,
  onChange,
  newType,
  className = 'bm-input',
  ...select
}: FieldKeyPickerProps) {
  const { t } = useT()
  const choice = useRef<HTMLSelectElement>(null)
  // A name that comes to mean one of the fields is still being written.
  const [written, setWritten] = useState<string | null>(null)
  const find = (key: string): FieldDef | undefined => source.fieldDefs.find(({ id }) => id === key)
  const isCustom = written !== null || (value !== '' && !find(value))
  const name = written !== null && fieldKeyOf(t, written) === value ? written : value

  function choose(chosen: string) {
    const isOwn = chosen === CUSTOM_FIELD_KEY
    setWritten(isOwn ? '' : null)
    if (isOwn) onChange('')
    else onChange(chosen, find(chosen)?.type)
  }

  function write(text: string) {
    setWritten(text)
    onChange(fieldKeyOf(t, text))
  }

  function pickNew() {
    setWritten(null)
    onChange(value, newType)
    choice.current?.focus()
  }

  return (
    <>
      <select
        ref={choice}
        className={className}
        value={isCustom ? CUSTOM_FIELD_KEY : value}
        onChange={({ target }) => choose(target.value)}
        {...select}
      >
        <option value="">{t('flows.adv.field.key')}</option>
        {source.fieldDefs.map(({ id, label }) => (
          <option key={id} value={id}>
            {label}
          </option>
        ))}
        <option value={CUSTOM_FIELD_KEY}>{t('flows.adv.field.custom')}</option>
      </select>
      {isCustom && (
        <input
          className="bm-input"
          aria-label={t('flows.adv.field.custom')}
          autoComplete="off"
          maxLength={FIELD_LABEL_LENGTH}
          value={name}
          onChange={({ target }) => write(target.value)}
        />
      )}
      {isCustom && newType && !find(value) && (
        <NewFieldButton
          source={source}
          field={{ key: value, label: name, type: newType }}
          onCreated={pickNew}
        />
      )}
    </>
  )
}
