import { type ReactNode, useId } from 'react'
import { useGoOnFrom } from '../../components/hooks/useGoOnFrom.ts'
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

/** A card for one service that the workspace can be tied to. Its form gives way to the connection, and back. */
export function AppCard({ mark, title, text, state, className = '', children }: AppCardProps) {
  const titleId = useId()
  const card = useGoOnFrom<HTMLDivElement>()
  return (
    // biome-ignore lint/a11y/useSemanticElements: no fieldset, since most of it is text.
    <div
      ref={card}
      className={`bm-card bm-stack bm-app-card ${className}`.trim()}
      role="group"
      aria-labelledby={titleId}
      tabIndex={-1}
    >
      <div className="bm-app-head">
        {mark}
        <div>
          <h3 id={titleId}>{title}</h3>
          <p className="bm-secondary">{text}</p>
        </div>
        {state}
      </div>
      {children}
    </div>
  )
}
