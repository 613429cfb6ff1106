import type { ReactNode } from 'react'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'

interface MaybeLinkProps {
  url: string | undefined
  children: ReactNode
}

/** A small note beside a message, linked where its address may be. */
export function MaybeLink({ url, children }: MaybeLinkProps) {
  const href = safeHttpUrl(url)
  return (
    <div className="bm-said-note">
      {href ? <OutboundLink href={href}>{children}</OutboundLink> : children}
    </div>
  )
}
