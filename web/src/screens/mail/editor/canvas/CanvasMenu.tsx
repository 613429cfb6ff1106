/*
 * Frames a menu in the canvas and, when it opens, scrolls its content into sight.
 */
import { type ReactNode, useEffect, useRef } from 'react'

export function CanvasMenu({ children }: { children: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null)
  useEffect(() => void ref.current?.firstElementChild?.scrollIntoView({ block: 'nearest' }), [])
  return (
    <div ref={ref} className="bm-mail-menu">
      {children}
    </div>
  )
}
