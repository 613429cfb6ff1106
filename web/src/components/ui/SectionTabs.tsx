import { useEffect, useRef } from 'react'
import { Link } from 'react-router'
import './SectionTabs.css'

interface SectionTabsProps {
  label: string
  sections: { to: string; text: string; isCurrent: boolean }[]
}

/** The sections of a screen, each at its own address. */
export function SectionTabs({ label, sections }: SectionTabsProps) {
  const row = useRef<HTMLElement>(null)
  const current = sections.find(({ isCurrent }) => isCurrent)?.to

  // The row is often wider than a phone. `scrollIntoView` would move the page as well.
  // biome-ignore lint/correctness/useExhaustiveDependencies(current): it says which one to look for.
  useEffect(() => {
    const tab = row.current?.querySelector<HTMLElement>('[aria-current]')
    if (!row.current || !tab) return
    const { offsetLeft, clientWidth } = row.current
    row.current.scrollLeft = tab.offsetLeft - offsetLeft - (clientWidth - tab.offsetWidth) / 2
  }, [current])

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
