/*
 * Frames any content in a card section under a heading given as a plain string.
 */
import type { ReactNode } from 'react'

interface AccountCardProps {
  title: string
  children: ReactNode
}

export function AccountCard({ title, children }: AccountCardProps) {
  return (
    <section className="bm-card bm-stack">
      <h2>{title}</h2>
      {children}
    </section>
  )
}
