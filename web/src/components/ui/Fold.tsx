import { ChevronDown } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import './Fold.css'

interface FoldProps {
  title: string
  className?: string
  /** Whether it is unfolded at first. */
  open?: boolean
  children: ReactNode
}

/** What few people need, behind its title. */
export function Fold({ title, className = '', open = false, children }: FoldProps) {
  const [isOpenAtFirst] = useState(open)
  return (
    <details className={`bm-fold ${className}`.trim()} open={isOpenAtFirst}>
      <summary>
        <ChevronDown size={20} aria-hidden />
        {title}
      </summary>
      <div className="bm-stack">{children}</div>
    </details>
  )
}
