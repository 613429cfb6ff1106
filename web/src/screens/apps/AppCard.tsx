import { type ReactNode, useId } from 'react'
import './AppCard.css'

interface AppCardProps {
  /** The service's logo. */
  mark?: ReactNode
  title: ReactNode
  text: ReactNode
  state?: ReactNode
  className?: string
  children?: ReactNode
}

export function AppCard({ mark, title, text, state, className = '', children }: AppCardProps) {
  const titleId = useId()
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for form fields, but most of the card is text.
    <div className={`bm-card bm-stack ${className}`.trim()} role="group" aria-labelledby={titleId}>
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
