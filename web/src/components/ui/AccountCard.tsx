import type { ReactNode } from 'react'

interface AccountCardProps {
  title: ReactNode
  /** What can't be undone lies here. */
  danger?: boolean
  children: ReactNode
}

/** A card of settings under its title. */
export function AccountCard({ title, danger = false, children }: AccountCardProps) {
  return (
    <section className={`bm-card bm-stack${danger ? ' bm-danger-zone' : ''}`}>
      <h2>{title}</h2>
      {children}
    </section>
  )
}
