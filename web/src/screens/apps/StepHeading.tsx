/*
 * Shows a step's title after its number, or after a check mark once it's done; both are hidden
 * from screen readers.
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
      <span aria-hidden className={done ? 'bm-step-done' : undefined}>
        {done ? <Check size={16} /> : n}
      </span>
      {title}
    </h4>
  )
}
