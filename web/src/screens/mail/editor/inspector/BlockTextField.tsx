/*
 * Edits one text of a block, as a textarea if `rows` is given and as a single-line input
 * otherwise. `useCleanedText` sits between the stored value and the typed text, and gets the
 * cleaner with the limit already filled in.
 */
import { Field } from '../../../../components/forms/Field.tsx'
import { useCleanedText } from '../../../../components/forms/useCleanedText.ts'

interface BlockTextFieldProps {
  id?: string
  label: string
  value: string
  clean: (typed: string, limit: number) => string
  limit: number
  placeholder?: string
  rows?: number
  onChange: (text: string) => void
}

export function BlockTextField({
  id,
  label,
  value,
  clean,
  limit,
  placeholder,
  rows,
  onChange,
}: BlockTextFieldProps) {
  const { text, setText } = useCleanedText(value, (typed) => clean(typed, limit), onChange)
  // Shared by both elements, so a change here affects the textarea and the input. `maxLength` uses
  // the same limit as `clean`.
  const input = {
    id,
    value: text,
    maxLength: limit,
    placeholder,
    onChange: ({ target }: { target: { value: string } }) => setText(target.value),
  }
  return <Field label={label}>{rows ? <textarea rows={rows} {...input} /> : <input {...input} />}</Field>
}
