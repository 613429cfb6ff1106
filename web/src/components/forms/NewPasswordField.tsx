/*
 * An input for choosing a new password, labelled by Field. Its `autoComplete` value asks password
 * managers for a new password instead of a stored one.
 */
import { Field } from './Field.tsx'

/**
 * Left to browser validation through `minLength`: shorter values still reach `onChange`.
 */
export const MIN_PASSWORD_LENGTH = 6

interface NewPasswordFieldProps {
  label: string
  value: string
  onChange: (value: string) => void
  autoFocus?: boolean
}

export function NewPasswordField({ label, value, onChange, autoFocus }: NewPasswordFieldProps) {
  return (
    <Field label={label}>
      <input
        type="password"
        autoComplete="new-password"
        required
        minLength={MIN_PASSWORD_LENGTH}
        // biome-ignore lint/a11y/noAutofocus: used only on pages whose single purpose is this field.
        autoFocus={autoFocus}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </Field>
  )
}
