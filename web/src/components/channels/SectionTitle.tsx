/*
 * Renders a section heading, with a hint below it if one is given.
 */
import type { ReactNode } from 'react'

interface SectionTitleProps {
  hint?: ReactNode
  children: ReactNode
}

export function SectionTitle({ hint, children }: SectionTitleProps) {
  return (
    <div>
      <h3>{children}</h3>
      {hint && <p className="bm-hint">{hint}</p>}
    </div>
  )
}
