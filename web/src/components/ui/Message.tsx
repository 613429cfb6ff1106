import { CircleAlert, CircleCheck } from 'lucide-react'
import type { ReactNode } from 'react'

interface MessageProps {
  tone: 'danger' | 'ok'
  children: ReactNode
}

/** How an action went, next to the action. */
export function Message({ tone, children }: MessageProps) {
  const Icon = tone === 'danger' ? CircleAlert : CircleCheck
  return (
    <div className={`bm-badge bm-badge-${tone} bm-message`} role={tone === 'danger' ? 'alert' : 'status'}>
      <Icon size={18} aria-hidden />
      <span>{children}</span>
    </div>
  )
}
