import { useState } from 'react'

/**
 * A field whose value is always clean. What somebody types stays in the field as it is, such as a blank at its end,
 * for as long as the value is what came of it.
 */
export function useSettledText(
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
  }
}
