/*
 * Groups controls in a fieldset whose legend names them together. The hint describes the whole
 * group, and `aria-describedby` is set only if there is a hint to point to.
 */
import { type ReactNode, useId } from 'react'

interface GroupFieldProps {
  label: string
  hint?: ReactNode
  className?: string
  children: ReactNode
}

export function GroupField({ label, hint, className = '', children }: GroupFieldProps) {
  const hintId = useId()
  return (
    <fieldset
      className={`bm-group bm-group-row ${className}`.trim()}
      aria-describedby={hint ? hintId : undefined}
    >
      <legend className="bm-label">{label}</legend>
      {children}
      {hint && (
        <p id={hintId} className="bm-hint">
          {hint}
        </p>
      )}
    </fieldset>
  )
}
