import type { ClipboardEventHandler, ComponentProps, ReactNode } from 'react'
import { MAX_TEXT_LENGTHS } from '../../../../shared/flows/flow.ts'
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
  /** Makes the field a textarea with this many lines. Newer browsers fit the height to the text instead. */
  rows?: number
  /** A single-line field accepts no more characters. A textarea accepts them, but shows an error. */
  maxLength?: number
  /** Focuses the field when it appears, except on touch screens, where that would open the keyboard. */
  focused?: boolean
}

export function TextField({
  label,
  hint,
  error,
  onChange,
  rows,
  maxLength = rows ? MAX_TEXT_LENGTHS.message : 80,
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
