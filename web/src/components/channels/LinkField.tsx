import { Field } from '../forms/Field.tsx'

interface LinkFieldProps {
  label: string
  link: string
}

/** A read-only link, to copy by hand. */
export function LinkField({ label, link }: LinkFieldProps) {
  return (
    <Field label={label}>
      <input readOnly value={link} onFocus={({ target }) => target.select()} />
    </Field>
  )
}
