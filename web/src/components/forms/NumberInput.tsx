import { type ComponentProps, useState, type WheelEvent } from 'react'

interface NumberInputProps extends Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> {
  value: number
  /** Smaller numbers are ignored. `min` alone does not prevent people from typing them. */
  minAccepted?: number
  /** The value for an empty field. By default, emptying the field changes nothing. */
  empty?: number
  onChange: (value: number) => void
}

export function NumberInput({
  value,
  minAccepted = Number.NEGATIVE_INFINITY,
  empty = Number.NaN,
  onChange,
  ...input
}: NumberInputProps) {
  const [typed, setTyped] = useState<string>()
  return (
    <input
      type="number"
      value={typed ?? value}
      onChange={({ target }) => {
        setTyped(target.value)
        const number = target.value === '' ? empty : target.valueAsNumber
        if (number >= minAccepted) onChange(number)
      }}
      onBlur={() => setTyped(undefined)}
      onWheel={keepNumberOnWheel}
      {...input}
    />
  )
}

/**
 * For number fields. While one has the focus, the mouse wheel changes its number instead of scrolling the page. The focus
 * returns afterwards, so that the next key is not meant for something else, such as the selected layer of a picture.
 */
export function keepNumberOnWheel({ currentTarget: field }: WheelEvent<HTMLInputElement>): void {
  if (document.activeElement !== field) return
  field.blur()
  requestAnimationFrame(() => field.focus({ preventScroll: true }))
}
