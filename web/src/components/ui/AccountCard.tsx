import type { ReactNode } from 'react'

interface AccountCardProps {
  title: ReactNode
  /** Marks a card whose actions can't be undone. */
  danger?: boolean
  children: ReactNode
}

/** A card with a title. Not only the account screen uses it. */
export function AccountCard({ title, danger = false, children }: AccountCardProps) {
  return (
    <section className={`bm-card bm-stack${danger ? ' bm-danger-zone' : ''}`}>
      <h2>{title}</h2>
      {children}
    </section>
  )
}
