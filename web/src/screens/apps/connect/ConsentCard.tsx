/*
 * Wraps its children in the page's main element and a centred-purpose-free card, shared by every
 * consent state.
 */
import type { ReactNode } from 'react'
import './ConsentCard.css'

interface ConsentCardProps {
  children: ReactNode
}

export function ConsentCard({ children }: ConsentCardProps) {
  return (
    <main className="bm-consent">
      <div className="bm-card bm-stack">{children}</div>
    </main>
  )
}
