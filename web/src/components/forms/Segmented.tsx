/*
 * Lets one of several options be chosen through radio inputs, each inside its own label.
 * `onChange` gets the value from `options`, not from the DOM, so a number stays a number.
 */
import { type ReactNode, useId } from 'react'

interface SegmentedProps<Value> {
  /** The accessible name. Needed unless an element around the control names it. */
  label?: string
  value: Value
  options: readonly { value: Value; text: ReactNode; title?: string }[]
  onChange: (value: Value) => void
}

export function Segmented<Value extends string | number>({
  label,
  value,
  options,
  onChange,
}: SegmentedProps<Value>) {
  // Unique for each instance, so that two of these controls don't uncheck each other.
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
