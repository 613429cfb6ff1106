import { type ComponentProps, useState } from 'react'

interface NumberInputProps extends Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> {
  value: number
  /** Anything below it is not taken. `min` only limits the arrows. */
  least?: number
  onChange: (value: number) => void
}

/** A field for a number. What is no number, such as an emptied field, changes nothing. */
export function NumberInput({
  value,
  least = Number.NEGATIVE_INFINITY,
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
        if (target.valueAsNumber >= least) onChange(target.valueAsNumber)
      }}
      onBlur={() => setTyped(undefined)}
      {...input}
    />
  )
}
