/*
 * Shows a switch, and the settings that belong to it while it is on. The parent owns `on`.
 * Switching off unmounts the children, so state held inside them is lost.
 */
import type { ReactNode } from 'react'
import { SwitchToggle } from '../../../components/forms/SwitchToggle.tsx'
import './ToggleCard.css'

interface ToggleCardProps {
  id?: string
  label: ReactNode
  hint?: ReactNode
  on: boolean
  onToggle: (isOn: boolean) => void
  children: ReactNode
}

export function ToggleCard({ id, label, hint, on, onToggle, children }: ToggleCardProps) {
  return (
    <div className={on ? 'bm-toggle-card bm-toggle-card-on' : 'bm-toggle-card'}>
      <SwitchToggle id={id} label={label} hint={hint} checked={on} onChange={onToggle} />
      {on && <div className="bm-stack">{children}</div>}
    </div>
  )
}
