import { Link } from 'react-router'
import { useCurrentInSight } from '../hooks/useCurrentInSight.ts'
import './SectionTabs.css'

interface SectionTabsProps {
  label: string
  sections: { to: string; text: string; isCurrent: boolean }[]
}

/** Tabs for the sections of a screen, each with its own URL. */
export function SectionTabs({ label, sections }: SectionTabsProps) {
  const row = useCurrentInSight<HTMLElement>(sections.find(({ isCurrent }) => isCurrent)?.to)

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
