import type { ReactNode } from 'react'
import { StepHeading } from '../StepHeading.tsx'
import './StepRow.css'

interface StepRowProps {
  n: number
  title: string
  children: ReactNode
}

/** One of the numbered steps that lead through something, with what there is to do. */
export function StepRow({ n, title, children }: StepRowProps) {
  return (
    <div className="bm-stack bm-step-row">
      <StepHeading n={n} title={title} />
      {children}
    </div>
  )
}
