import type { ReactNode } from 'react'

interface ChartBlockProps {
  title: string
  children: ReactNode
}

/** A titled section for a chart, or for the note that replaces it. */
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

/** Replaces a chart or a list that has no data. */
export function StatsNote({ children }: StatsNoteProps) {
  return <p className="bm-muted">{children}</p>
}
