import { type ComponentProps, useRef, useState } from 'react'

interface ActionSelectProps extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  value: string
  onPick: (value: string) => void
}

/**
 * A select that acts as soon as something is chosen. Arrow keys only move through the options: Enter or leaving the
 * field confirms.
 */
export function ActionSelect({ value, onPick, ...others }: ActionSelectProps) {
  const [highlighted, setHighlighted] = useState<string | null>(null)
  const isStepping = useRef(false)

  function confirm() {
    isStepping.current = false
    setHighlighted(null)
    if (highlighted !== null && highlighted !== value) onPick(highlighted)
  }

  return (
    <select
      {...others}
      value={highlighted ?? value}
      onPointerDown={() => {
        isStepping.current = false
      }}
      onKeyDown={(event) => {
        const { key, altKey } = event
        if (key === 'Enter') {
          // Otherwise the same key press would also confirm a dialog that `onPick` opens.
          if (highlighted !== null) event.preventDefault()
          confirm()
        } else if (key === 'Escape') setHighlighted(null)
        else isStepping.current = !altKey && key !== ' ' && key !== 'Tab'
      }}
      onBlur={confirm}
      onChange={({ target }) => {
        if (isStepping.current) setHighlighted(target.value)
        else onPick(target.value)
      }}
    />
  )
}
