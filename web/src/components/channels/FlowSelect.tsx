/*
 * Wraps a native select so that callers deal with flow ids instead of events. The empty value
 * selects the placeholder, and choosing the placeholder reports an empty string.
 */
import type { ComponentProps } from 'react'
import type { StoredFlow } from '../../data/flows/flows.ts'

interface FlowSelectProps extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  value: string
  flows: readonly Pick<StoredFlow, 'id' | 'name'>[]
  placeholder: string
  onChange: (flowId: string) => void
}

/**
 * Other select props pass through. A className from the caller replaces the default one, as it is
 * spread later.
 */
export function FlowSelect({ value, flows, placeholder, onChange, ...others }: FlowSelectProps) {
  return (
    <select className="bm-input" {...others} value={value} onChange={({ target }) => onChange(target.value)}>
      <option value="">{placeholder}</option>
      {flows.map(({ id, name }) => (
        <option key={id} value={id}>
          {name}
        </option>
      ))}
    </select>
  )
}
