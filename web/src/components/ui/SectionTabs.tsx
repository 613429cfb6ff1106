/*
 * Renders links as a row of tabs and marks the current one with `aria-current`. The `to` of the
 * first section with `isCurrent` goes to `useScrollToCurrent`, whose ref sits on the row.
 */
import { Link } from 'react-router'
import { useScrollToCurrent } from '../hooks/useScrollToCurrent.ts'
import './SectionTabs.css'

interface SectionTabsProps {
  label: string
  sections: { to: string; text: string; isCurrent: boolean }[]
}

export function SectionTabs({ label, sections }: SectionTabsProps) {
  const row = useScrollToCurrent<HTMLElement>(sections.find(({ isCurrent }) => isCurrent)?.to)

  return (
    <nav ref={row} className="bm-tabs bm-section-tabs" aria-label={label}>
      {sections.map(({ to, text, isCurrent }) => (
        <Link key={to} className="bm-tab" to={to} aria-current={isCurrent ? 'page' : undefined}>
          {text}
        </Link>
      ))}
    </nav>
  )
}
