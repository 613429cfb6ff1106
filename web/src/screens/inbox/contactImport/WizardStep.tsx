import { type ReactNode, useId, useLayoutEffect, useRef } from 'react'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import './WizardStep.css'

interface WizardStepProps {
  n: number
  title: string
  active: boolean
  /** Changes with the content. If the focused element is gone after a change, the title gets the focus. */
  stage: string
  children: ReactNode
}

export function WizardStep({ n, title, active, stage, children }: WizardStepProps) {
  const titleId = useId()
  const section = useRef<HTMLElement>(null)
  const heading = useRef<HTMLHeadingElement>(null)
  const lastProps = useRef({ active, stage })

  useLayoutEffect(() => {
    const previous = lastProps.current
    lastProps.current = { active, stage }
    if (!active || (previous.active && previous.stage === stage)) return
    if (!previous.active) {
      const prefersReducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches
      section.current?.scrollIntoView({ block: 'start', behavior: prefersReducedMotion ? 'auto' : 'smooth' })
    }
    recoverFocus(heading.current, section.current?.parentElement)
  }, [active, stage])

  return (
    <>
      {/* A spacer, so that even a short step can scroll to the top. */}
      {active && n > 1 && <div className="bm-wizard-room" style={{ gridRow: `${n} / -1` }} />}
      <section
        ref={section}
        className="bm-card bm-stack bm-wizard-step"
        style={{ gridRow: n }}
        aria-labelledby={titleId}
      >
        {/* The `key` drops the focus when the step ends, so that the next step's heading gets it. */}
        <h2
          key={String(active)}
          ref={heading}
          id={titleId}
          tabIndex={-1}
          aria-current={active ? 'step' : undefined}
        >
          <span>{n}</span> {title}
        </h2>
        {active && children}
      </section>
    </>
  )
}
