import type { ComponentProps } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { type Named, nameIn } from './sequenceTexts.ts'

interface IdSelectProps extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  /** What stands first, for none or any. */
  first: { id: string; name: string }
  list: Named[] | undefined
  value: string | null
  onPick: (id: string) => void
}

/** One record of a list. One that is gone is told as what is chosen. */
export function IdSelect({ first, list, value, onPick, ...others }: IdSelectProps) {
  const { t } = useT()
  const options = [first, ...(list ?? [])]
  const isMissing = value !== null && !options.some(({ id }) => id === value)
  return (
    <select
      className="bm-input"
      {...others}
      value={value ?? first.id}
      onChange={({ target }) => onPick(target.value)}
    >
      {options.map(({ id, name }) => (
        <option key={id} value={id}>
          {name}
        </option>
      ))}
      {isMissing && <option value={value}>{nameIn(t, list, value)}</option>}
    </select>
  )
}
