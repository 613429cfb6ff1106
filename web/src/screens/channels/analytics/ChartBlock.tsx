/*
 * Gives each chart a section with a level 4 heading, and provides the muted paragraph that stands
 * in for missing numbers.
 */
import type { ReactNode } from 'react'

interface ChartBlockProps {
  title: string
  children: ReactNode
}

export function ChartBlock({ title, children }: ChartBlockProps) {
  return (
    <section className="bm-chart-block">
      <h4>{title}</h4>
      {children}
    </section>
  )
}

interface StatsNoteProps {
  children: ReactNode
}

export function StatsNote({ children }: StatsNoteProps) {
  return <p className="bm-muted">{children}</p>
}
