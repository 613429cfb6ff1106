import { type ReactNode, useEffect, useId, useLayoutEffect, useRef } from 'react'
import { takeLostFocus } from '../../../components/ui/takeLostFocus.ts'
import './WizardStep.css'

interface WizardStepProps {
  n: number
  title: string
  active: boolean
  /** Names what is in it now: whoever pressed a button that has gone since goes on from the title. */
  stage: string
  children: ReactNode
}

/** One numbered section of the wizard. Only the active one shows what is in it. */
export function WizardStep({ n, title, active, stage, children }: WizardStepProps) {
  const titleId = useId()
  const section = useRef<HTMLElement>(null)
  const heading = useRef<HTMLHeadingElement>(null)
  const before = useRef({ active, stage })

  // Before any step looks for a lost focus: whoever stands on a title that is over goes on to the next one.
  useLayoutEffect(() => {
    if (!active) heading.current?.blur()
  }, [active])

  useEffect(() => {
    const was = before.current
    before.current = { active, stage }
    if (!active || (was.active && was.stage === stage)) return
    if (!was.active) {
      const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
      section.current?.scrollIntoView({ block: 'start', behavior: isCalm ? 'auto' : 'smooth' })
    }
    takeLostFocus(heading.current)
  }, [active, stage])

  return (
    <>
      {/* The step can scroll to the top while there is little in it, and stays there when more arrives. */}
      {active && n > 1 && <div className="bm-wizard-room" style={{ gridRow: `${n} / -1` }} />}
      <section
        ref={section}
        className="bm-card bm-stack bm-wizard-step"
        style={{ gridRow: n }}
        aria-labelledby={titleId}
      >
        <h2 ref={heading} id={titleId} tabIndex={-1} aria-current={active ? 'step' : undefined}>
          <span>{n}</span> {title}
        </h2>
        {active && children}
      </section>
    </>
  )
}
