/*
 * Shows a step's title after its number, which a check mark replaces once the step is done.
 */
import { Check } from 'lucide-react'
import './StepHeading.css'

interface StepHeadingProps {
  n: number
  title: string
  done?: boolean
}

export function StepHeading({ n, title, done = false }: StepHeadingProps) {
  return (
    <h4 className="bm-step-heading">
      <span className={done ? 'bm-step-done' : undefined}>{done ? <Check size={16} aria-hidden /> : n}</span>
      {title}
    </h4>
  )
}
