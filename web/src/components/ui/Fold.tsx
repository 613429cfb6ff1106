import { ChevronDown } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import './Fold.css'

interface FoldProps {
  title: ReactNode
  className?: string
  /**
   * Whether the section is open. Ignored once the person has clicked in it, so that it doesn't close while they use it.
   */
  isOpen?: boolean
  onToggle?: (isOpen: boolean) => void
  children: ReactNode
}

export function Fold({ title, className = '', isOpen = false, onToggle, children }: FoldProps) {
  const [chosen, choose] = useState<boolean>()
  const open = chosen ?? isOpen
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the browser sends a click for Enter and Space too.
    <details
      className={`bm-fold ${className}`.trim()}
      open={open}
      onClick={() => choose(open)}
      onToggle={({ currentTarget }) => {
        if (currentTarget.open !== open) choose(currentTarget.open)
        onToggle?.(currentTarget.open)
      }}
    >
      <summary>
        <ChevronDown size={20} aria-hidden />
        {title}
      </summary>
      <div className="bm-stack">{children}</div>
    </details>
  )
}
