import type { ReactNode } from 'react'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'

interface MessageNoteProps {
  url: string | undefined
  children: ReactNode
}

/** A small note beside a message. It is a link if the URL is safe. */
export function MessageNote({ url, children }: MessageNoteProps) {
  const href = safeHttpUrl(url)
  return (
    <div className="bm-said-note">
      {href ? <OutboundLink href={href}>{children}</OutboundLink> : children}
    </div>
  )
}
