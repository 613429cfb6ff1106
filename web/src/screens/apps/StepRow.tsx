/*
 * Puts a step's content under its heading; all props except the children go on to StepHeading.
 */
import type { ReactNode } from 'react'
import { StepHeading } from './StepHeading.tsx'

interface StepRowProps {
  n: number
  title: string
  done?: boolean
  children: ReactNode
}

export function StepRow({ children, ...heading }: StepRowProps) {
  return (
    <div className="bm-stack bm-step-row">
      <StepHeading {...heading} />
      {children}
    </div>
  )
}
