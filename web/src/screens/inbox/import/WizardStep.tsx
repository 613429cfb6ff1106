import type { ReactNode } from 'react'

interface WizardStepProps {
  n: number
  title: string
  active: boolean
  children: ReactNode
}

/** One numbered section of the wizard. Only the active one shows what is in it. */
export function WizardStep({ n, title, active, children }: WizardStepProps) {
  return (
    <section className="bm-card bm-stack">
      <h2>
        {n} {title}
      </h2>
      {active && children}
    </section>
  )
}
