/*
 * Lays out a titled section as a card; `danger` only adds the class `bm-danger-zone` to it.
 */
import type { ReactNode } from 'react'

interface AccountCardProps {
  title: ReactNode
  danger?: boolean
  children: ReactNode
}

export function AccountCard({ title, danger = false, children }: AccountCardProps) {
  return (
    <section className={`bm-card bm-stack${danger ? ' bm-danger-zone' : ''}`}>
      <h2>{title}</h2>
      {children}
    </section>
  )
}
