import type { MouseEvent, ReactNode } from 'react'

interface BackdropProps {
  className?: string
  /** Called when a press begins on the backdrop itself, not on the dialog. */
  onPress?: () => void
  children: ReactNode
}

export function Backdrop({ className = '', onPress, children }: BackdropProps) {
  function handleMouseDown(event: MouseEvent) {
    if (event.target !== event.currentTarget) return
    // When the dialog closes, it returns the focus to another element. By default, the press would then take the focus
    // away.
    event.preventDefault()
    // The second press of a double click was meant for the button that opened the dialog.
    if (event.detail < 2) onPress?.()
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a shortcut for the pointer; the keyboard has Escape.
    <div className={`bm-backdrop ${className}`.trim()} onMouseDown={handleMouseDown}>
      {children}
    </div>
  )
}
