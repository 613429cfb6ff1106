import type { ReactNode } from 'react'
import './ConsentCard.css'

interface ConsentCardProps {
  children: ReactNode
}

/** The one card of the page on which an agent app is let in. */
export function ConsentCard({ children }: ConsentCardProps) {
  return (
    <main className="bm-consent">
      <div className="bm-card bm-stack">{children}</div>
    </main>
  )
}
