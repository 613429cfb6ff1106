import type { ReactNode } from 'react'

interface PersonRowProps {
  name: string
  note?: ReactNode
  children: ReactNode
}

export function PersonRow({ name, note, children }: PersonRowProps) {
  return (
    <li className="bm-person">
      <span className="bm-avatar" aria-hidden="true">
        {[...(name || '?')][0]?.toUpperCase()}
      </span>
      <div className="bm-person-name">
        {name}
        {note && <span className="bm-hint">{note}</span>}
      </div>
      <div className="bm-row">{children}</div>
    </li>
  )
}
