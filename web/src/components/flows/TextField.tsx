import type { ClipboardEventHandler, ComponentProps, ReactNode } from 'react'
import { TEXT_LENGTHS } from '../../../../shared/flows/flow.ts'
import { useT } from '../../i18n/useT.ts'
import { useMediaQuery } from '../../utils/useMediaQuery.ts'
import { Field } from '../forms/Field.tsx'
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
  /** Of one line nothing more is taken. Whoever writes more in several is told so, and loses nothing of it. */
  maxLength?: number
  /** Ready to write in, except where that would bring up a keyboard over half of the screen. */
  focused?: boolean
}

/** A text of a message, or a short one. */
export function TextField({
  label,
  hint,
  error,
  onChange,
  rows,
  maxLength = rows ? TEXT_LENGTHS.message : 80,
  focused = false,
  ...input
}: TextFieldProps) {
  const { t } = useT()
  const isTouch = useMediaQuery('(pointer: coarse)')
  const shared = {
    autoFocus: focused && !isTouch,
    onChange: ({ target }: { target: { value: string } }) => onChange(target.value),
    ...input,
  }
  const length = input.value.trim().length
  const isTooLong = Boolean(rows) && length > maxLength
  return (
    <Field
      label={label}
      hint={hint}
      error={isTooLong ? t('flows.textLong', { max: maxLength, n: length }) : error}
    >
      {rows ? (
        <textarea className="bm-text" rows={rows} {...shared} />
      ) : (
        <input maxLength={maxLength} {...shared} />
      )}
    </Field>
  )
}
