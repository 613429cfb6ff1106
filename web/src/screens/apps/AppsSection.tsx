/*
 * Wraps a group of cards in a section landmark whose accessible name is the same title that
 * SectionHeading shows as its heading.
 */
import type { ReactNode } from 'react'
import './AppsSection.css'
import { SectionHeading } from './SectionHeading.tsx'

interface AppsSectionProps {
  title: string
  text: ReactNode
  children: ReactNode
}

export function AppsSection({ title, text, children }: AppsSectionProps) {
  return (
    <section className="bm-app-section" aria-label={title}>
      <SectionHeading title={title} text={text} />
      {children}
    </section>
  )
}
