import { type ComponentProps, useState } from 'react'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { useT } from '../../../i18n/useT.ts'
import { keepNumberOnWheel } from '../../forms/NumberInput.tsx'

interface FieldValueInputProps extends Omit<ComponentProps<'input'> & ComponentProps<'select'>, 'onChange'> {
  def: FieldDef
  value: string
  onChange: (text: string) => void
}

const INPUT_PROPS: Partial<Record<FieldDef['type'], ComponentProps<'input'>>> = {
  number: { type: 'number', step: 'any', onWheel: keepNumberOnWheel },
  date: { type: 'date', max: '9999-12-31' },
  datetime: { type: 'datetime-local', max: '9999-12-31T23:59' },
}

export function FieldValueInput({ def, value, onChange, ...input }: FieldValueInputProps) {
  const { t } = useT()
  const [isUnreadable, setIsUnreadable] = useState(false)

  if (def.type === 'boolean') {
    return (
      <select value={value} onChange={({ target }) => onChange(target.value)} {...input}>
        <option value="">{t('common.none')}</option>
        <option value="true">{t('common.yes')}</option>
        <option value="false">{t('common.no')}</option>
      </select>
    )
  }

  // For an incomplete number or date, the browser returns an empty text. Ignore it, or the stored value would be
  // cleared.
  function handleInput({ value: text, validity }: HTMLInputElement) {
    setIsUnreadable(validity.badInput)
    if (!validity.badInput) onChange(text)
  }

  return (
    <input
      type="text"
      {...INPUT_PROPS[def.type]}
      placeholder={placeholder()}
      // The browser gives an unreadable input the value "". With any other, React would overwrite the typed text.
      value={isUnreadable ? '' : joinLines(value)}
      onInput={({ currentTarget }) => handleInput(currentTarget)}
      {...input}
    />
  )

  function placeholder() {
    if (def.type === 'list') return t('inbox.contact.listHint')
    return def.id === 'birthday' ? t('inbox.contact.birthdayHint') : undefined
  }
}

/** Inputs drop line breaks, which would join the words around them. */
const joinLines = (text: string) => text.replace(/\s*[\r\n]\s*/g, ' ')
