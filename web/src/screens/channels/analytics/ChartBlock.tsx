import type { ReactNode } from 'react'

interface ChartBlockProps {
  title: string
  children: ReactNode
}

/** A chart, or what stands in its place, under its title. */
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

/** Stands where a chart or a list has nothing to show. */
export function StatsNote({ children }: StatsNoteProps) {
  return <p className="bm-muted">{children}</p>
}
