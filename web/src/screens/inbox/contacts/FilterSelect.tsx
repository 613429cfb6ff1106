/*
 * Draws one filter as a select whose first option means no filtering, and reports each choice
 * through `onChange` without keeping it. A chosen value that is not among the options gets an
 * extra option marked with a question mark; otherwise the select would have no option for its
 * value and couldn't show that a filter is active.
 */
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'

interface FilterSelectProps<Value extends string> {
  label: string
  value: Value | ''
  options: readonly (readonly [Value, string])[]
  onChange: (value: Value | '') => void
}

export function FilterSelect<Value extends string>({
  label,
  value,
  options,
  onChange,
}: FilterSelectProps<Value>) {
  const { t } = useT()
  // A saved filter may refer to a tag or channel that was deleted since.
  const isGone = value !== '' && !options.some(([option]) => option === value)
  return (
    <select
      className="bm-input"
      aria-label={label}
      data-active={value !== '' || undefined}
      value={value}
      onChange={({ target }) => onChange(target.value as Value | '')}
    >
      <option value="">{formatNameAndValue(label, t('contacts.all'))}</option>
      {isGone && <option value={value}>{formatNameAndValue(label, '?')}</option>}
      {options.map(([option, text]) => (
        <option key={option} value={option}>
          {text}
        </option>
      ))}
    </select>
  )
}
