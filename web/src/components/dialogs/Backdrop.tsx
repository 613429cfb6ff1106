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
    // Without this, the press would take the focus from the element that the closing dialog returns it to.
    event.preventDefault()
    onPress?.()
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a shortcut for the pointer; the keyboard has Escape.
    <div className={`bm-backdrop ${className}`.trim()} onMouseDown={handleMouseDown}>
      {children}
    </div>
  )
}
