import { useId } from 'react'
import './ColorField.css'

interface ColorFieldProps {
  label: string
  /** Shows the label to screen readers only. */
  isBare?: boolean
  /** Shows the colour's hex code. */
  hasCode?: boolean
  value: string
  onChange: (color: string) => void
}

export function ColorField({ label, isBare, hasCode, value, onChange }: ColorFieldProps) {
  const id = useId()
  return (
    <div className="bm-color">
      <input id={id} type="color" value={value} onChange={({ target }) => onChange(target.value)} />
      <label htmlFor={id} className={isBare ? 'bm-sr-only' : undefined}>
        {label}
      </label>
      {hasCode && <code>{value.toLowerCase()}</code>}
    </div>
  )
}
