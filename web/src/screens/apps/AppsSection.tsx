import type { ReactNode } from 'react'
import './AppsSection.css'
import { SectionHeading } from './SectionHeading.tsx'

interface AppsSectionProps {
  title: string
  text: ReactNode
  children: ReactNode
}

/** A titled group of cards in the apps tab. */
export function AppsSection({ title, text, children }: AppsSectionProps) {
  return (
    <section className="bm-app-section" aria-label={title}>
      <SectionHeading title={title} text={text} />
      {children}
    </section>
  )
}
