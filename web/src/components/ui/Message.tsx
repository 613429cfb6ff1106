/*
 * Shows a message with the icon and colour class of its tone, and can scroll itself into view when
 * it appears.
 */
import { CircleAlert, CircleCheck, Info, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'

const ICONS = { danger: CircleAlert, warn: TriangleAlert, ok: CircleCheck, accent: Info }

interface MessageProps {
  tone: keyof typeof ICONS
  /** Screen readers read the message at once. The default for errors. */
  urgent?: boolean
  reveal?: boolean
  children: ReactNode
}

/**
 * Defined outside the component to stay the same function, so React calls it on mount and not
 * after each render. It gets `null` on unmount.
 */
const scrollToMessage = (element: HTMLElement | null) => void element?.scrollIntoView({ block: 'nearest' })

export function Message({ tone, urgent = tone === 'danger', reveal, children }: MessageProps) {
  const Icon = ICONS[tone]
  return (
    <div
      ref={reveal ? scrollToMessage : undefined}
      className={`bm-badge bm-badge-${tone} bm-message`}
      role={urgent ? 'alert' : 'status'}
    >
      <Icon size={18} aria-hidden />
      <span>{children}</span>
    </div>
  )
}
