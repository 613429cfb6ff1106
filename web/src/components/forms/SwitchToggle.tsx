/*
 * An on/off switch made from a button. It holds no state: a click reports the opposite of
 * `checked`, and the display changes only when the parent passes the new value.
 */
import { type ReactNode, useId } from 'react'
import './SwitchToggle.css'

interface SwitchToggleProps {
  checked: boolean
  onChange: (isOn: boolean) => void
  label: ReactNode
  hint?: ReactNode
  disabled?: boolean
  id?: string
}

export function SwitchToggle({ checked, onChange, label, hint, disabled = false, id }: SwitchToggleProps) {
  // The label and the hint use this id even if `id` is given, which goes to the button alone.
  const ownId = useId()
  return (
    <button
      type="button"
      role="switch"
      id={id}
      className="bm-switch"
      aria-checked={checked}
      aria-labelledby={`${ownId}-label`}
      aria-describedby={hint ? `${ownId}-hint` : undefined}
      disabled={disabled}
      onClick={() => onChange(!checked)}
    >
      <span className="bm-switch-track" aria-hidden="true" />
      <span>
        <span id={`${ownId}-label`}>{label}</span>
        {hint && (
          <span id={`${ownId}-hint`} className="bm-hint">
            {hint}
          </span>
        )}
      </span>
    </button>
  )
}
