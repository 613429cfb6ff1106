import type { ReactNode } from 'react'
import { AuthFrame } from './AuthFrame.tsx'

interface AuthCardProps {
  title: string
  subtitle?: string
  children: ReactNode
}

/** The one card of a screen outside a workspace: the logo beside the title, then what there is to do. */
export function AuthCard({ title, subtitle, children }: AuthCardProps) {
  return (
    <AuthFrame>
      <section className="bm-card bm-stack bm-auth-card">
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
