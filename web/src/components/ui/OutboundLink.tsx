import type { ComponentProps, MouseEvent } from 'react'
import { openExternal } from '../../services/nativeBridge.ts'

interface OutboundLinkProps extends ComponentProps<'a'> {
  href: string
}

/** A plain click opens the link in a new tab or, in the native app, in the in-app browser. */
export function OutboundLink({ href, children, ...others }: OutboundLinkProps) {
  function handleClick(event: MouseEvent) {
    if (event.metaKey || event.ctrlKey || event.shiftKey || event.button !== 0) return
    event.preventDefault()
    void openExternal(href)
  }

  return (
    <a href={href} target="_blank" rel="noopener noreferrer" onClick={handleClick} {...others}>
      {children}
    </a>
  )
}
