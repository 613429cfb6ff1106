/*
 * Lays out one person as a list item, with controls supplied by the caller.
 */
import type { ReactNode } from 'react'

interface PersonRowProps {
  name: string
  details?: ReactNode
  children: ReactNode
}

/**
 * The spread splits the name by code points, so a leading emoji is not cut in half. An empty name
 * gives "?".
 */
export function PersonRow({ name, details, children }: PersonRowProps) {
  return (
    <li className="bm-person">
      <span className="bm-avatar" aria-hidden="true">
        {[...(name || '?')][0]?.toUpperCase()}
      </span>
      <div className="bm-person-name">
        {name}
        {details && <span className="bm-hint">{details}</span>}
      </div>
      <div className="bm-row">{children}</div>
    </li>
  )
}
