import type { ClipboardEventHandler, ComponentProps, ReactNode } from 'react'
import { useMediaQuery } from '../../utils/useMediaQuery.ts'
import { Field } from './Field.tsx'
import './TextField.css'

interface TextFieldProps
  extends Pick<ComponentProps<'input'>, 'name' | 'placeholder' | 'type' | 'autoComplete' | 'aria-required'> {
  onPaste?: ClipboardEventHandler<HTMLInputElement | HTMLTextAreaElement>
  onBlur?: () => void
  id?: string
  label: ReactNode
  hint?: ReactNode
  error?: ReactNode
  value: string
  onChange: (text: string) => void
  /** For several lines: how many show where a text does not get its height by itself. */
  rows?: number
  maxLength?: number
  /** Ready to write in, except where that would bring up a keyboard over half of the screen. */
  focused?: boolean
}

/** A text of a message, or a short one. */
export function TextField({ label, hint, error, onChange, rows, focused = false, ...input }: TextFieldProps) {
  const isTouch = useMediaQuery('(pointer: coarse)')
  const shared = {
    maxLength: rows ? 1000 : 80,
    autoFocus: focused && !isTouch,
    onChange: ({ target }: { target: { value: string } }) => onChange(target.value),
    ...input,
  }
  return (
    <Field label={label} hint={hint} error={error}>
      {rows ? <textarea className="bm-text" rows={rows} {...shared} /> : <input {...shared} />}
    </Field>
  )
}
