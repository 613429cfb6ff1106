import type { MouseEvent, ReactNode } from 'react'

interface BackdropProps {
  className?: string
  /** Called for a press beside what lies on the backdrop, not for one that began on it. */
  onPress?: () => void
  children: ReactNode
}

/** Dims the page behind a dialog. */
export function Backdrop({ className = '', onPress, children }: BackdropProps) {
  function handleMouseDown(event: MouseEvent) {
    if (event.target !== event.currentTarget) return
    // The press would take the focus from wherever the closing dialog gives it back to.
    event.preventDefault()
    onPress?.()
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a shortcut for the pointer; keys have Escape.
    <div className={`bm-backdrop ${className}`.trim()} onMouseDown={handleMouseDown}>
      {children}
    </div>
  )
}
