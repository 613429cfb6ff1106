/*
 * Wraps the native text controls so that typed text is cleaned before it reaches `onChange`.
 * `useCleanedText` supplies the text to display and takes each keystroke; the two components
 * differ in the cleaning function and the defaults.
 */
import type { ComponentProps } from 'react'
import { multiLine, singleLine } from '../../../../../../shared/pages/document/pageValues.ts'
import { useCleanedText } from '../../../../components/forms/useCleanedText.ts'

interface TextFieldProps {
  value: string
  onChange: (value: string) => void
  max?: number
}

export function TextInput({
  value,
  onChange,
  max = 120,
  className = 'bm-input',
  ...input
}: TextFieldProps & Omit<ComponentProps<'input'>, keyof TextFieldProps>) {
  // The limit applies twice: `maxLength` stops typing in the browser, and the cleaning function
  // gets the same `max`.
  const { text, setText } = useCleanedText(value, (typed) => singleLine(typed, max), onChange)
  // Props before the spread are defaults a caller can replace; `value` and `onChange` after it
  // always stay tied to the cleaned text.
  return (
    <input
      className={className}
      type="text"
      maxLength={max}
      {...input}
      value={text}
      onChange={({ target }) => setText(target.value)}
    />
  )
}

export function TextArea({
  value,
  onChange,
  max = 2000,
  rows = 3,
  className = 'bm-input',
  ...area
}: TextFieldProps & Omit<ComponentProps<'textarea'>, keyof TextFieldProps>) {
  const { text, setText } = useCleanedText(value, (typed) => multiLine(typed, max), onChange)
  return (
    <textarea
      className={className}
      maxLength={max}
      rows={rows}
      {...area}
      value={text}
      onChange={({ target }) => setText(target.value)}
    />
  )
}
