import { useId, useRef } from 'react'

interface PercentSliderProps {
  label: string
  /** A fraction: 1 is 100%. `min` and `max` are in percent. */
  value: number
  min?: number
  max?: number
  onChange: (value: number) => void
}

export function PercentSlider({ label, value, min = 0, max = 100, onChange }: PercentSliderProps) {
  const id = useId()
  const before = useRef(value)
  const percent = Math.round(value * 100)
  return (
    <div className="bm-field">
      <label className="bm-label" htmlFor={id}>
        {label} ({percent}%)
      </label>
      <input
        id={id}
        className="bm-slider"
        type="range"
        min={min}
        max={max}
        value={percent}
        onChange={({ target }) => onChange(Number(target.value) / 100)}
        onPointerDown={() => {
          before.current = value
        }}
        // The browser cancels the pointer when a drag turns into scrolling.
        onPointerCancel={() => onChange(before.current)}
      />
    </div>
  )
}
