import { CircleAlert, CircleCheck, Info, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'

const ICONS = { danger: CircleAlert, warn: TriangleAlert, ok: CircleCheck, accent: Info }

interface MessageProps {
  tone: keyof typeof ICONS
  /** Said at once. A failure always is. */
  urgent?: boolean
  /** Comes into view: what it tells of may be far below. */
  reveal?: boolean
  children: ReactNode
}

const showIt = (element: HTMLElement | null) => void element?.scrollIntoView({ block: 'center' })

/** How an action went, next to the action. */
export function Message({ tone, urgent = tone === 'danger', reveal, children }: MessageProps) {
  const Icon = ICONS[tone]
  return (
    <div
      ref={reveal ? showIt : undefined}
      className={`bm-badge bm-badge-${tone} bm-message`}
      role={urgent ? 'alert' : 'status'}
    >
      <Icon size={18} aria-hidden />
      <span>{children}</span>
    </div>
  )
}
