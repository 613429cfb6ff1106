import type { ReactNode } from 'react'
import { AuthFrame } from './AuthFrame.tsx'

interface AccessCardProps {
  title: string
  subtitle?: string
  children: ReactNode
}

/** The one card of a screen outside a workspace: the logo beside the title, then what there is to do. */
export function AccessCard({ title, subtitle, children }: AccessCardProps) {
  return (
    <AuthFrame>
      <section className="bm-card bm-stack bm-access-card">
        <header className="bm-auth-head">
          <img src="/logo.svg" width={40} height={40} alt="" />
          <div aria-live="polite">
            <h1>{title}</h1>
            {subtitle && <p className="bm-secondary">{subtitle}</p>}
          </div>
        </header>
        {children}
      </section>
    </AuthFrame>
  )
}
