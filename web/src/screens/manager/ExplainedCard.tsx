/*
 * Lays out a titled card with an intro and its content next to an aside that explains it; the
 * explanation's title serves both as the aside's accessible name and as its card's heading.
 */
import type { ReactNode } from 'react'
import { AccountCard } from '../../components/ui/AccountCard.tsx'

interface ExplainedCardProps {
  title: string
  intro: string
  explanationTitle: string
  explanation: ReactNode
  children: ReactNode
}

export function ExplainedCard({ title, intro, explanationTitle, explanation, children }: ExplainedCardProps) {
  return (
    <div className="bm-with-aside">
      <AccountCard title={title}>
        <p className="bm-secondary">{intro}</p>
        {children}
      </AccountCard>
      <aside aria-label={explanationTitle}>
        <AccountCard title={explanationTitle}>{explanation}</AccountCard>
      </aside>
    </div>
  )
}
