/*
 * Gives a single input its label, hint and error. The input is cloned to add the id, class and
 * ARIA attributes that tie it to them.
 */
import { cloneElement, type ReactElement, type ReactNode, useId } from 'react'

interface InputProps {
  id?: string
  className?: string
  'aria-describedby'?: string
  'aria-invalid'?: boolean
}

interface FieldProps {
  label: ReactNode
  hint?: ReactNode
  error?: ReactNode
  /**
   * Its own `aria-describedby` and `aria-invalid` are replaced by the clone, even if the new value
   * is undefined.
   */
  children: ReactElement<InputProps>
}

export function Field({ label, hint, error, children }: FieldProps) {
  const ownId = useId()
  // An id set on the input wins, and the id of the note is derived from it.
  const id = children.props.id ?? ownId
  const hasDescription = Boolean(error || hint)
  return (
    <div className="bm-field">
      <label className="bm-label" htmlFor={id}>
        {label}
      </label>
      {cloneElement(children, {
        id,
        className: `bm-input ${children.props.className ?? ''}`.trim(),
        'aria-describedby': hasDescription ? `${id}-note` : undefined,
        'aria-invalid': error ? true : undefined,
      })}
      {hasDescription && (
        <div id={`${id}-note`} className="bm-hint">
          {error && <p className="bm-hint-error">{error}</p>}
          {hint && <p>{hint}</p>}
        </div>
      )}
    </div>
  )
}
