/*
 * A checkbox or radio button inside its own label, so that a click on the text or the hint works
 * too. `onChange` gets the new state as a boolean instead of the event.
 */
import type { ComponentProps, ReactNode } from 'react'

interface CheckProps extends Omit<ComponentProps<'input'>, 'type' | 'onChange'> {
  radio?: boolean
  hint?: ReactNode
  onChange: (isOn: boolean) => void
}

export function Check({ radio = false, hint, title, onChange, children, ...input }: CheckProps) {
  return (
    <label className={input.disabled ? 'bm-check bm-muted' : 'bm-check'} title={title}>
      <input
        type={radio ? 'radio' : 'checkbox'}
        onChange={({ target }) => onChange(target.checked)}
        {...input}
      />
      <span>
        {children}
        {hint && <span className="bm-hint">{hint}</span>}
      </span>
    </label>
  )
}
