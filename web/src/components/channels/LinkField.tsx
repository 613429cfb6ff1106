/*
 * Shows a link in a read-only input that selects all its text on focus.
 */
import { Field } from '../forms/Field.tsx'

interface LinkFieldProps {
  label: string
  link: string
}

export function LinkField({ label, link }: LinkFieldProps) {
  return (
    <Field label={label}>
      <input readOnly value={link} onFocus={({ target }) => target.select()} />
    </Field>
  )
}
