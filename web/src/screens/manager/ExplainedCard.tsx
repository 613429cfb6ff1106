import type { ReactNode } from 'react'
import { AccountCard } from '../../components/ui/AccountCard.tsx'

interface ExplainedCardProps {
  title: string
  intro: string
  /** The title of what stands beside the card. */
  why: string
  explanation: ReactNode
  children: ReactNode
}

/** What people set about their agent, and beside it why it is so. */
export function ExplainedCard({ title, intro, why, explanation, children }: ExplainedCardProps) {
  return (
    <div className="bm-with-aside">
      <AccountCard title={title}>
        <p className="bm-secondary">{intro}</p>
        {children}
      </AccountCard>
      <aside aria-label={why}>
        <AccountCard title={why}>{explanation}</AccountCard>
      </aside>
    </div>
  )
}
