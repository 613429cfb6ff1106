/*
 * The browser's colour picker with a label and, on request, the colour code in lower case. A label
 * hidden by `hidesLabel` stays in the markup, so the input keeps its name.
 */
import { useId } from 'react'
import './ColorField.css'

interface ColorFieldProps {
  label: string
  hidesLabel?: boolean
  showsHexCode?: boolean
  value: string
  onChange: (color: string) => void
}

export function ColorField({ label, hidesLabel, showsHexCode, value, onChange }: ColorFieldProps) {
  const id = useId()
  return (
    <div className="bm-color">
      <input id={id} type="color" value={value} onChange={({ target }) => onChange(target.value)} />
      <label htmlFor={id} className={hidesLabel ? 'bm-sr-only' : undefined}>
        {label}
      </label>
      {showsHexCode && <code>{value.toLowerCase()}</code>}
    </div>
  )
}
