/*
 * Renders a select for an optional id, where `null` shows up as the first option. Callers get the
 * picked id as it is, including that of the first option, and translate it themselves.
 */
import type { ComponentProps } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { findName, type Named } from './sequenceTexts.ts'

interface IdSelectProps extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  firstOption: { id: string; name: string }
  list: Named[] | undefined
  value: string | null
  onPick: (id: string) => void
}

export function IdSelect({ firstOption, list, value, onPick, ...others }: IdSelectProps) {
  const { t } = useT()
  const options = [firstOption, ...(list ?? [])]
  // True while `list` is still undefined or if the entry is gone. The extra option then keeps the
  // stored value selected; otherwise the select would have no option that matches it.
  const isMissing = value !== null && !options.some(({ id }) => id === value)
  return (
    <select
      className="bm-input"
      {...others}
      value={value ?? firstOption.id}
      onChange={({ target }) => onPick(target.value)}
    >
      {options.map(({ id, name }) => (
        <option key={id} value={id}>
          {name}
        </option>
      ))}
      {isMissing && <option value={value}>{findName(t, list, value)}</option>}
    </select>
  )
}
