import { useState } from 'react'

/**
 * A text field whose value is cleaned on every change. The field itself shows the text as typed, such as with a
 * trailing space, unless `value` was changed by something else.
 */
export function useCleanedText(
  value: string,
  clean: (typed: string) => string,
  onChange: (value: string) => void,
) {
  const [typed, setTyped] = useState(value)
  return {
    text: clean(typed) === value ? typed : value,
    setText(next: string) {
      setTyped(next)
      onChange(clean(next))
    },
    /** Shows `value` instead of the typed text, for example when the field is left. */
    showCleaned: () => setTyped(value),
  }
}
