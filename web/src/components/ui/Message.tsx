import { CircleAlert, CircleCheck, Info, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'

const ICONS = { danger: CircleAlert, warn: TriangleAlert, ok: CircleCheck, accent: Info }

interface MessageProps {
  tone: keyof typeof ICONS
  children: ReactNode
}

/** How an action went, next to the action. */
export function Message({ tone, children }: MessageProps) {
  const Icon = ICONS[tone]
  return (
    <div className={`bm-badge bm-badge-${tone} bm-message`} role={tone === 'danger' ? 'alert' : 'status'}>
      <Icon size={18} aria-hidden />
      <span>{children}</span>
    </div>
  )
}
