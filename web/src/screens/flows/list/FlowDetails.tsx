import { type ReactNode, useState } from 'react'

interface FlowDetailsProps {
  label: string
  children: ReactNode
}

/**
 * Children are mounted only while the section is open, so costly content does no work before that.
 * Closing unmounts them and discards their state.
 */
export function FlowDetails({ label, children }: FlowDetailsProps) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <details className="bm-flow-details" onToggle={({ currentTarget }) => setIsOpen(currentTarget.open)}>
      <summary>{label}</summary>
      {isOpen && children}
    </details>
  )
}
