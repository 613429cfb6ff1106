import { type ReactNode, useEffect, useRef } from 'react'

/** A menu below what it belongs to. It comes into sight by itself, also at the lower end of a long e-mail. */
export function CanvasMenu({ children }: { children: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null)
  useEffect(() => void ref.current?.firstElementChild?.scrollIntoView({ block: 'nearest' }), [])
  return (
    <div ref={ref} className="bm-mail-menu">
      {children}
    </div>
  )
}
