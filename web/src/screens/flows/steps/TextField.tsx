import type { ComponentProps, ReactNode } from 'react'
import { Field } from '../../../components/ui/Field.tsx'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'

interface TextFieldProps extends Pick<ComponentProps<'input'>, 'placeholder' | 'type' | 'autoComplete'> {
  id?: string
  label: ReactNode
  hint?: ReactNode
  value: string
  onChange: (text: string) => void
  /** The height of a text of several lines. */
  rows?: number
  maxLength?: number
  /** Ready to write in, except where that would bring up a keyboard over half of the screen. */
  focused?: boolean
}

/** A text of a message, or a short one. */
export function TextField({ label, hint, onChange, rows, focused = false, ...input }: TextFieldProps) {
  const isTouch = useMediaQuery('(pointer: coarse)')
  const shared = {
    maxLength: rows ? 1000 : 80,
    autoFocus: focused && !isTouch,
    onChange: ({ target }: { target: { value: string } }) => onChange(target.value),
    ...input,
  }
  return (
    <Field label={label} hint={hint}>
      {rows ? <textarea rows={rows} {...shared} /> : <input {...shared} />}
    </Field>
  )
}
