import type { ReactNode } from 'react'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'

interface MessageNoteProps {
  url: string | undefined
  children: ReactNode
}

export function MessageNote({ url, children }: MessageNoteProps) {
  const href = safeHttpUrl(url)
  return (
    <div className="bm-said-note">
      {href ? <OutboundLink href={href}>{children}</OutboundLink> : children}
    </div>
  )
}
