/*
 * Hides its children behind a title with the browser's own details element, so the open state is
 * kept by the DOM and not by React.
 */
import { ChevronDown } from 'lucide-react'
import type { ReactNode } from 'react'
import './Fold.css'

interface FoldProps {
  title: string
  className?: string
  children: ReactNode
}

/** What few people need, behind its title. */
export function Fold({ title, className = '', children }: FoldProps) {
  return (
    <details className={`bm-fold ${className}`.trim()}>
      <summary>
        <ChevronDown size={20} aria-hidden />
        {title}
      </summary>
      <div className="bm-stack">{children}</div>
    </details>
  )
}
