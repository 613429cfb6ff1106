/*
 * Renders a section's heading, with a paragraph below it only if there is text.
 */
import type { ReactNode } from 'react'

interface SectionHeadingProps {
  title: string
  text?: ReactNode
}

export function SectionHeading({ title, text }: SectionHeadingProps) {
  return (
    <header>
      <h2>{title}</h2>
      {text && <p className="bm-secondary">{text}</p>}
    </header>
  )
}
