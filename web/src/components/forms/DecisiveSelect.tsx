import { type ComponentProps, useRef, useState } from 'react'

interface DecisiveSelectProps extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  value: string
  onPick: (value: string) => void
}

/**
 * A select whose choice acts at once. Under the arrow keys a closed select changes with every press, so there the
 * person decides by Enter, or by going on to the next field.
 */
export function DecisiveSelect({ value, onPick, ...others }: DecisiveSelectProps) {
  const [considered, setConsidered] = useState<string | null>(null)
  const isStepping = useRef(false)

  function decide() {
    isStepping.current = false
    setConsidered(null)
    if (considered !== null && considered !== value) onPick(considered)
  }

  return (
    <select
      {...others}
      value={considered ?? value}
      onPointerDown={() => {
        isStepping.current = false
      }}
      onKeyDown={(event) => {
        const { key, altKey } = event
        if (key === 'Enter') {
          // The same press would answer what is asked now.
          if (considered !== null) event.preventDefault()
          decide()
        } else if (key === 'Escape') setConsidered(null)
        else isStepping.current = !altKey && key !== ' ' && key !== 'Tab'
      }}
      onBlur={decide}
      onChange={({ target }) => {
        if (isStepping.current) setConsidered(target.value)
        else onPick(target.value)
      }}
    />
  )
}
