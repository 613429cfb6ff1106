/*
 * Lays out a screen inside `AuthFrame` as one card, with the logo beside the title and the
 * caller's content below. A `notice` stands above the card, not in it. Title and subtitle sit in a
 * polite live region, so a screen reader announces it when they change while the card stays
 * mounted, for example from one step to the next.
 */
import type { ReactNode } from 'react'
import { MainHeading } from '../ui/MainHeading.tsx'
import { AuthFrame } from './AuthFrame.tsx'

interface AccessCardProps {
  title: string
  tabTitle?: string
  subtitle?: string
  notice?: ReactNode
  children: ReactNode
}

export function AccessCard({ title, tabTitle, subtitle, notice, children }: AccessCardProps) {
  return (
    <AuthFrame>
      <div className="bm-stack">
        {notice}
        <section className="bm-card bm-stack bm-access-card">
          <header className="bm-auth-head">
            <img src="/logo.svg" width={40} height={40} alt="" />
            <div aria-live="polite">
              <MainHeading tabTitle={tabTitle}>{title}</MainHeading>
              {subtitle && <p className="bm-secondary">{subtitle}</p>}
            </div>
          </header>
          {children}
        </section>
      </div>
    </AuthFrame>
  )
}
