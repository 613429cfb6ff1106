import type { ReactNode } from 'react'
import './AppCard.css'

interface AppCardProps {
  /** The other service's mark, 40 pixels wide. */
  mark?: ReactNode
  title: ReactNode
  text: ReactNode
  /** How it stands, as a badge. */
  state?: ReactNode
  className?: string
  children?: ReactNode
}

/** A card for one service that the workspace can be tied to. */
export function AppCard({ mark, title, text, state, className = '', children }: AppCardProps) {
  return (
    <section className={`bm-card bm-stack ${className}`.trim()}>
      <div className="bm-app-head">
        {mark}
        <div>
          <h3>{title}</h3>
          <p className="bm-secondary">{text}</p>
        </div>
        {state}
      </div>
      {children}
    </section>
  )
}
