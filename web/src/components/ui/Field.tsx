/*
 * Ties a label and a note to the one input passed as a child, by cloning it with a generated id.
 * The clone loses its own `id`, `aria-describedby` and `aria-invalid`, but keeps its class after
 * `bm-input`.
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
  /** The input, select or text area. */
  children: ReactElement<InputProps>
}

/** An input with its label, and what helps to fill it in. */
export function Field({ label, hint, error, children }: FieldProps) {
  const id = useId()
  // An error takes the place of the hint, and without either there is no note.
  const note = error || hint
  return (
    <div className="bm-field">
      <label className="bm-label" htmlFor={id}>
        {label}
      </label>
      {cloneElement(children, {
        id,
        className: `bm-input ${children.props.className ?? ''}`.trim(),
        'aria-describedby': note ? `${id}-note` : undefined,
        'aria-invalid': error ? true : undefined,
      })}
      {note && (
        <p id={`${id}-note`} className={error ? 'bm-hint bm-hint-error' : 'bm-hint'}>
          {note}
        </p>
      )}
    </div>
  )
}
