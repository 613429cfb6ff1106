import type { ReactNode } from 'react'
import { StepHeading } from './StepHeading.tsx'

interface StepRowProps {
  n: number
  title: string
  done?: boolean
  children: ReactNode
}

/** One numbered step of a guide, with its content. */
export function StepRow({ children, ...heading }: StepRowProps) {
  return (
    <div className="bm-stack bm-step-row">
      <StepHeading {...heading} />
      {children}
    </div>
  )
}
