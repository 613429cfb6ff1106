import { type ReactNode, useId } from 'react'

interface SegmentedProps<Value> {
  /** What is chosen, where nothing around it says so. */
  label?: string
  value: Value
  options: readonly { value: Value; text: ReactNode; title?: string }[]
  onChange: (value: Value) => void
}

/** One of a few, side by side. */
export function Segmented<Value extends string | number>({
  label,
  value,
  options,
  onChange,
}: SegmentedProps<Value>) {
  const name = useId()
  return (
    <div className="bm-choices bm-choices-small" role="radiogroup" aria-label={label}>
      {options.map((option) => (
        <label key={option.value} className="bm-choice" title={option.title}>
          <input
            type="radio"
            name={name}
            checked={option.value === value}
            onChange={() => onChange(option.value)}
          />
          {option.text}
        </label>
      ))}
    </div>
  )
}
