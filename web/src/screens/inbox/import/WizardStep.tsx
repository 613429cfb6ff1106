import { type ReactNode, useEffect, useId, useRef } from 'react'
import { takeLostFocus } from '../../../components/ui/takeLostFocus.ts'
import './WizardStep.css'

interface WizardStepProps {
  n: number
  title: string
  active: boolean
  children: ReactNode
}

/** One numbered section of the wizard. Only the active one shows what is in it. */
export function WizardStep({ n, title, active, children }: WizardStepProps) {
  const titleId = useId()
  const section = useRef<HTMLElement>(null)
  const heading = useRef<HTMLHeadingElement>(null)
  const wasActive = useRef(active)

  useEffect(() => {
    if (active && !wasActive.current) {
      const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
      section.current?.scrollIntoView({ block: 'start', behavior: isCalm ? 'auto' : 'smooth' })
      takeLostFocus(heading.current)
    }
    wasActive.current = active
  }, [active])

  return (
    <section ref={section} className="bm-card bm-stack bm-wizard-step" aria-labelledby={titleId}>
      <h2 ref={heading} id={titleId} tabIndex={-1} aria-current={active ? 'step' : undefined}>
        <span>{n}</span> {title}
      </h2>
      {active && children}
    </section>
  )
}
