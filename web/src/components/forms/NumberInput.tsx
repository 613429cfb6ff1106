import { type ComponentProps, useState } from 'react'

interface NumberInputProps extends Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> {
  value: number
  /** Anything below it is not taken. `min` only limits the arrows. */
  least?: number
  /** What an emptied field says. Without it, that changes nothing. */
  empty?: number
  onChange: (value: number) => void
}

/** A field for a number. What is none changes nothing. */
export function NumberInput({
  value,
  least = Number.NEGATIVE_INFINITY,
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
        if (number >= least) onChange(number)
      }}
      onBlur={() => setTyped(undefined)}
      {...input}
    />
  )
}
